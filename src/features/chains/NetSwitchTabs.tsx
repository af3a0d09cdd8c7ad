/*
 * Renders the switch between main and test networks in one of two looks, with the same two
 * translated options for both; the selected tab is controlled by the caller.
 */
import {useTranslation} from 'react-i18next'
import {PillsSwitch} from '@/ui/components/PillsSwitch'
import {PillsSwitch2024, type PillsSwitch2024Props} from '@/ui/components/PillsSwitch2024'
import type {NetTab} from './useSwitchNetTab'

/**
 * The options are left out of the props because they are filled in here, which keeps their keys
 * within NetTab.
 */
interface NetSwitchTabsProps extends Omit<PillsSwitch2024Props<NetTab>, 'options'> {
  isClassic?: boolean
}

export function NetSwitchTabs({isClassic, ...props}: NetSwitchTabsProps) {
  const options = useSwitchOptions()
  if (isClassic) return <PillsSwitch {...props} options={options} itemStyle={classicPill} />
  return <PillsSwitch2024 {...props} options={options} />
}

function useSwitchOptions(): {key: NetTab; label: string}[] {
  const {t} = useTranslation()
  return [
    {key: 'mainnet', label: t('component.PillsSwitch.NetSwitchTabs.mainnet')},
    {key: 'testnet', label: t('component.PillsSwitch.NetSwitchTabs.testnet')},
  ]
}

const classicPill = {width: 148}
