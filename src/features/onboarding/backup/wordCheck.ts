const ASKED_WORDS = 3

/** Asks for three words of a phrase, to be found among all of them. */
interface WordCheck {
  shuffledWords: string[]
  /** Places in the phrase, counted from 1, in their order. */
  askedPositions: number[]
}

export function drawWordCheck(words: readonly string[]): WordCheck {
  const positions = shuffled(words.map((_, index) => index + 1))
  return {
    shuffledWords: shuffled(words),
    askedPositions: positions.slice(0, ASKED_WORDS).sort((a, b) => a - b),
  }
}

/** `chosen` holds indexes of the shuffled words in the order of the choice. */
export function toggleChoice(chosen: readonly number[], index: number): readonly number[] {
  if (chosen.includes(index)) return chosen.filter(other => other !== index)
  return chosen.length < ASKED_WORDS ? [...chosen, index] : chosen
}

export function isComplete(chosen: readonly number[]): boolean {
  return chosen.length === ASKED_WORDS
}

/** A word that the phrase has twice may be chosen in either place. */
export function isRightChoice(words: readonly string[], check: WordCheck, chosen: readonly number[]): boolean {
  const {shuffledWords, askedPositions} = check
  return (
    isComplete(chosen) &&
    chosen.every((index, turn) => shuffledWords[index] === words[Number(askedPositions[turn]) - 1])
  )
}

/** Every order is equally likely. */
function shuffled<T>(items: readonly T[]): T[] {
  const rest = [...items]
  return items.flatMap(() => rest.splice(Math.floor(Math.random() * rest.length), 1))
}
