/*
 * Offers one chain selector and a button for each style of the chain list, all working on the same
 * selected chain. A choice made in one place therefore shows in the others.
 */
import {useState} from 'react'
import {ChainSelector} from '@/features/chains/ChainSelector'
import {SelectSortedChainModal} from '@/features/chains/SelectSortedChainModal'
import {MiniButton} from '@/ui/components/MiniButton'
import {Row, Section} from '../Section'

const VARIANTS = ['summary', '2024', 'classic'] as const

export function Chains() {
  const [value, setValue] = useState<string>()
  // Holds the one open variant, so two lists can't be open together; undefined means that all are
  // closed.
  const [shown, setShown] = useState<(typeof VARIANTS)[number]>()

  function pick(chain: string) {
    setValue(chain)
    setShown(undefined)
  }

  return (
    <Section title="Chain selectors">
      <Row>
        <ChainSelector value={value} onChange={setValue} />
      </Row>
      <Row>
        {VARIANTS.map(variant => (
          <MiniButton key={variant} onPress={() => setShown(variant)}>
            {variant}
          </MiniButton>
        ))}
      </Row>
      {VARIANTS.map(variant => (
        <SelectSortedChainModal
          key={variant}
          variant={variant}
          visible={shown === variant}
          value={value}
          onChange={pick}
          onCancel={() => setShown(undefined)}
        />
      ))}
    </Section>
  )
}
