/*
 * Lets one page be viewed inside each of three screen containers. The type in use is held by the
 * showcase and handed to `Container`, which wraps the same content in the matching component.
 * Pressing a button in the content changes that state, and so replaces the container around the
 * button itself.
 */
import {type ReactNode, useState} from 'react'
import {StyleSheet} from 'react-native'
import {showAlert} from '@/platform/alerts'
import {FooterButtonScreenContainer} from '@/ui/classic/FooterButtonScreenContainer'
import {NormalScreenContainer} from '@/ui/classic/NormalScreenContainer'
import {Button} from '@/ui/components/Button'
import {FooterButtonScreenContainer as FooterButtonScreenContainer2024} from '@/ui/components/FooterButtonScreenContainer'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {Paragraph, ShowcaseScroll, Summary, Title, Topic} from './Showcase'

const FOOTER_TEXT = 'I am footer button'

/**
 * `as const` keeps each `type` as a literal, from which the union below is built.
 */
const CONTAINERS = [
  {
    type: 'NormalScreenContainer',
    heading: 'Classical `NormalScreenContainer``',
    paragraph: '',
    button: 'Switch To NormalScreenContainer',
  },
  {
    type: 'FooterButtonScreenContainer2024',
    heading: '`FooterButtonScreenContainer` (2024)',
    paragraph: 'For screens whose buttons must stay at the bottom. The main content keeps a distance above them.',
    button: 'Switch To FooterButtonScreenContainer(2024)',
  },
  {
    type: 'FooterButtonScreenContainer',
    heading: 'Classical `FooterButtonScreenContainer`',
    paragraph:
      'The older version has a footer with a line at its top. The content runs under the footer and can be scrolled ' +
      'into view. `scrollableViewStyle` overrides the paddings.',
    button: 'Switch To FooterButtonScreenContainer',
  },
] as const

/**
 * Grows with the table. A new entry there also needs its own branch in `Container`: without one it
 * compiles, but falls through to the 2024 footer container.
 */
type ContainerType = (typeof CONTAINERS)[number]['type']

export function DevUIScreenContainerShowCase() {
  // This state sits above `Container` because a switch changes the component at the root of the
  // page. React then mounts the content anew and the scroll position starts at the top again,
  // while the choice survives. The button of the type in use is disabled, so there is always a
  // change to make.
  const [inUse, setInUse] = useState<ContainerType>('NormalScreenContainer')
  return (
    <Container type={inUse}>
      <ShowcaseScroll>
        <Title>ScreenContainer</Title>
        <Summary>
          `NormalScreenContainer` is the common type of screen. Its simple vertical layout can hold most main content.
        </Summary>
        {CONTAINERS.map(({type, heading, paragraph, button}) => (
          <Topic key={type} title={heading}>
            {paragraph ? <Paragraph>{paragraph}</Paragraph> : null}
            <Button
              title={button}
              disabled={type === inUse}
              buttonStyle={styles.button}
              titleStyle={styles.buttonTitle}
              onPress={() => setInUse(type)}
            />
          </Topic>
        ))}
      </ShowcaseScroll>
    </Container>
  )
}

function Container({type, children}: {type: ContainerType; children: ReactNode}) {
  const colors = useThemeColors()
  const {safeTop} = useSafeSizes()
  // Shared by both footer containers, so that their buttons differ only in look and position.
  const onPress = () => void showAlert({title: 'Footer button pressed', confirm: 'OK'})
  if (type === 'NormalScreenContainer') return <NormalScreenContainer noHeader>{children}</NormalScreenContainer>
  // This container takes its button as a text and a handler, while the 2024 one takes a single
  // `buttonProps` object.
  if (type === 'FooterButtonScreenContainer') {
    return (
      <FooterButtonScreenContainer buttonText={FOOTER_TEXT} onPressButton={onPress} scrollableViewStyle={styles.flush}>
        {children}
      </FooterButtonScreenContainer>
    )
  }
  // Reached for the one type that is left. It is drawn without a header, so the safe area at the
  // top is added here as padding to keep the title clear of the status bar.
  return (
    <FooterButtonScreenContainer2024
      noHeader
      style={{paddingTop: safeTop, backgroundColor: colors['neutral-bg-2']}}
      footerBottomOffset={20}
      buttonProps={{title: FOOTER_TEXT, onPress}}
    >
      {children}
    </FooterButtonScreenContainer2024>
  )
}

/**
 * `flush` sets the container's horizontal padding to 0, because `ShowcaseScroll` already pads the
 * page by 20 on each side and the two would add up.
 */
const styles = StyleSheet.create({
  button: {height: 32},
  buttonTitle: {fontSize: 14},
  flush: {paddingHorizontal: 0},
})
