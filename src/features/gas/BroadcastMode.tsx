/*
 * Shows the chosen way of broadcasting a transaction on a card, and opens a sheet to change it.
 * The parent owns the choice; only the sheet's open state is kept here. Whether the guarded mode
 * is available depends on the account type and on what the remote API says about the chain. If it
 * is not, the sheet states the reason at that option, and a guarded choice already made is turned
 * back to the default through the parent's callback.
 */
import {useQuery} from '@tanstack/react-query'
import {useEffect, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import type {KeyringAccount} from '@/core/accounts/Account'
import {openapi} from '@/core/foundation/api/openapi'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {Card} from '@/features/actions/Card'
import {ControlledSheet} from '@/ui/sheets/ControlledSheet'
import {BroadcastOption} from './settings/BroadcastOption'
import {CardNote} from './settings/CardNote'

export interface BroadcastModeValue {
  type: 'default' | 'mev'
}

/**
 * The options appear in the sheet in this order.
 */
const TYPES = ['default', 'mev'] as const
/**
 * Beginnings of text keys: ".title" and ".desc" are added where they are used, so each needs both
 * texts.
 */
const TEXTS = {default: 'page.signTx.BroadcastMode.instant', mev: 'page.signTx.BroadcastMode.mev'} as const

interface BroadcastModeProps {
  value: BroadcastModeValue
  /**
   * Also called without a press, when the guarded mode turns out to be unavailable. The parent has
   * to store the new value, or the card goes on showing the old one.
   */
  onChange: (value: BroadcastModeValue) => void
  chain: ChainEnum
  account: Pick<KeyringAccount, 'type'>
  style?: StyleProp<ViewStyle>
}

/** The card that says whether a transaction goes to the public pool, or to a node that guards it against MEV. */
export function BroadcastMode({value: {type}, onChange, chain, account, style}: BroadcastModeProps) {
  const {t} = useTranslation()
  const [isOpen, setIsOpen] = useState(false)
  const obstacle = useMevObstacle(chain, account.type)
  const title = t('page.signTx.BroadcastMode.title')
  const isGuarded = type === 'mev'

  // Covers a change of chain or account after the choice, and an answer that arrives late. It
  // settles by itself: once the parent passes "default", the condition no longer holds.
  useEffect(() => {
    if (isGuarded && obstacle) onChange({type: 'default'})
  }, [isGuarded, obstacle, onChange])

  function choose(chosen: BroadcastModeValue['type']) {
    onChange({type: chosen})
    setIsOpen(false)
  }

  return (
    <>
      <Card
        headline={title}
        actionText={t(`${TEXTS[type]}.title`)}
        hasDivider={isGuarded}
        onAction={() => setIsOpen(true)}
        style={style}
      >
        {isGuarded && <CardNote text={t(`${TEXTS[type]}.desc`)} />}
      </Card>
      <ControlledSheet visible={isOpen} onClose={() => setIsOpen(false)} title={title}>
        <View role="radiogroup" aria-label={title} style={styles.options}>
          {TYPES.map(option => (
            <BroadcastOption
              key={option}
              title={t(`${TEXTS[option]}.title`)}
              description={t(`${TEXTS[option]}.desc`)}
              checked={option === type}
              obstacle={option === 'mev' && obstacle ? t(`page.signTx.BroadcastMode.tips.${obstacle}`) : undefined}
              onChoose={() => choose(option)}
            />
          ))}
        </View>
      </ControlledSheet>
    </>
  )
}

/** Why the guard cannot be used. Only a clear no of the remote API takes it away, never a missing answer. */
function useMevObstacle(chain: ChainEnum, keyringType: string) {
  // The result is the last part of a text key under "tips", so a new reason also needs a text
  // there.
  const serverId = useFindChain({enum: chain})?.serverId ?? ''
  // The chain's id is part of the key, so each chain has its own cached answer and a switch never
  // shows that of another.
  const {data} = useQuery({
    queryKey: ['supportedPushTypes', serverId],
    queryFn: () => openapi.gasSupportedPushType(serverId),
  })
  // Checked first, so this account type is refused whatever the chain supports. It stands below
  // the query because hooks must run on each render.
  if (keyringType === KEYRING_TYPE.WalletConnectKeyring) return 'walletConnect'
  // A `mev` of false gives "notSupportChain". True gives no obstacle, and neither does undefined,
  // as while the query loads or after it failed.
  return data?.mev === undefined || data.mev ? undefined : 'notSupportChain'
}

const styles = StyleSheet.create({options: {gap: 12, paddingHorizontal: 20}})
