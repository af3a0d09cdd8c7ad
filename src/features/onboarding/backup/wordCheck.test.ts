/*
 * Checks the draw of the word check by repetition, since it is random, and the judging and
 * toggling of choices with fixed indexes.
 */
import {expect, it} from 'vitest'
import {drawWordCheck, isRightChoice, toggleChoice} from './wordCheck'

/**
 * The first three words come again at indexes 8 to 10, which the case with a repeated word needs.
 */
const words = 'legal winner thank year wave sausage worth useful legal winner thank yellow'.split(' ')

it('asks for three places of the phrase, another three each time', () => {
  const draws = Array.from({length: 200}, () => drawWordCheck(words))
  for (const {shuffledWords, askedPositions} of draws) {
    expect(shuffledWords.toSorted()).toEqual(words.toSorted())
    expect(new Set(askedPositions).size).toBe(3)
    expect(askedPositions).toEqual(askedPositions.toSorted((a, b) => a - b))
  }
  // Over 200 draws each of the twelve places should be asked at least once; a fixed or biased
  // slice would leave some out.
  expect(new Set(draws.flatMap(({askedPositions}) => askedPositions))).toEqual(
    new Set(words.map((_, index) => index + 1)),
  )
  expect(new Set(draws.map(({shuffledWords}) => shuffledWords.join())).size).toBeGreaterThan(150)
})

it.each([
  {chosen: [0, 3, 5], isRight: true, why: 'in order'},
  {chosen: [8, 3, 5], isRight: true, why: 'the other place of a word that occurs twice'},
  {chosen: [3, 0, 5], isRight: false, why: 'in another order'},
  {chosen: [0, 3, 4], isRight: false, why: 'a wrong word'},
  {chosen: [0, 3], isRight: false, why: 'too few'},
])('$why: $isRight', ({chosen, isRight}) => {
  // The words are left unshuffled, so places 1, 4 and 6 are answered by indexes 0, 3 and 5. Index
  // 8 holds the same word as index 0 and passes too.
  expect(isRightChoice(words, {shuffledWords: words, askedPositions: [1, 4, 6]}, chosen)).toBe(isRight)
})

it('takes three words, and a second press takes one back', () => {
  // Three are chosen already, so pressing 9 changes nothing, while pressing 7 again removes it and
  // moves 2 and 5 one turn forward.
  const chosen = [7, 2, 5].reduce(toggleChoice, [] as readonly number[])
  expect(toggleChoice(chosen, 9)).toEqual([7, 2, 5])
  expect(toggleChoice(chosen, 7)).toEqual([2, 5])
})
