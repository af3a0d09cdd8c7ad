/*
 * Keeps what the person chose for the address in the form and fills the gaps from what is known:
 * the stored alias for the name, the address description for the exchange. The choices carry the
 * address they belong to. That tag resets them when the address changes, and makes answers from a
 * sheet or editor opened for an earlier address fall away.
 */
import {useState} from 'react'
import {getAliasName} from '@/core/accounts/contacts/apiContact'
import type {Cex} from '@/core/foundation/api/records/addresses'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import {useCexSupportList} from '@/core/recipients/exchanges'
import {useAddrDescription} from '@/core/recipients/useAddrDescription'

/** What the person has chosen for one address. It wins over what is known of the address. */
interface Choices {
  address?: string
  /**
   * In this and the next two, undefined means not chosen yet. An empty name or a false is a choice
   * and is kept.
   */
  name?: string
  isExchange?: boolean
  exchange?: Cex
}

/** The name and the exchange of the address that is being added. They begin anew with every address. */
export function useWhitelistDetails(address: string | undefined) {
  const [choices, setChoices] = useState<Choices>({address})
  // Setting state during render makes React render again at once, before old choices reach the
  // screen. The condition ends the loop, as the new state carries the new address.
  if (choices.address !== address) setChoices({address})
  // Bound to the address of its own render. If a sheet opened for address A answers after the form
  // has moved on to B, `known` is returned unchanged.
  const choose = (more: Choices) => setChoices(known => (known.address === address ? {...known, ...more} : known))

  const {list} = useCexSupportList()
  const cex = useAddrDescription(address).data?.cex
  // An exchange that is known but not marked for deposits does not count, so the switch starts off
  // for it.
  const depositAt = cex?.is_deposit ? cex.id : undefined
  // The picked exchange wins. Otherwise the known one is looked up by id, and stays undefined
  // until the list holds it.
  const exchange = choices.exchange ?? list.find(({id}) => id === depositAt)

  function pickExchange() {
    // `onSelect` may use `id` because it runs later, after the sheet has been created and `id`
    // assigned.
    const id: string = createGlobalBottomSheetModal2024({
      name: 'SELECT_CEX',
      bottomSheetModalProps: {enablePanDownToClose: true, onDismiss: () => exchange || choose({isExchange: false})},
      onSelect(picked) {
        choose({exchange: picked})
        void removeGlobalBottomSheetModal2024(id)
      },
    })
  }

  // With `??` a name that was cleared stays empty. `||` would bring the stored alias back.
  return {
    name: choices.name ?? getAliasName(address ?? '') ?? '',
    setName: (name: string) => choose({name}),
    isExchange: choices.isExchange ?? Boolean(depositAt),
    exchange,
    pickExchange,
    switchExchange(isExchange: boolean) {
      // Switching off leaves the picked exchange among the choices, so switching on again restores
      // it without opening the sheet.
      choose({isExchange})
      if (isExchange && !exchange) pickExchange()
    },
  }
}
