interface Choice<Answer> {
  text: string
  answer: Answer
}

interface Dialog<Answer> {
  title: string
  message?: string
  choices: Choice<Answer>[]
  /** What it means to leave without a choice. */
  dismissed: Answer
}

/** Stands in for the system's own dialogs in a browser. */
export function showDialog<Answer>({title, message = '', choices, dismissed}: Dialog<Answer>): Promise<Answer> {
  return new Promise(resolve => {
    const dialog = document.createElement('dialog')
    dialog.setAttribute('role', 'alertdialog')
    dialog.setAttribute('aria-label', title)
    dialog.style.cssText =
      'color-scheme:light;width:270px;padding:20px;border:0;border-radius:14px;font:15px system-ui;text-align:center'
    const close = (answer: Answer) => {
      dialog.remove()
      resolve(answer)
    }
    const buttons = document.createElement('div')
    buttons.style.cssText = 'display:flex;flex-wrap:wrap;gap:8px;justify-content:center;margin-top:16px'
    buttons.append(...choices.map(({text, answer}) => button(text, () => close(answer))))
    dialog.append(line('strong', title), line('p', message), buttons)
    dialog.addEventListener('cancel', () => close(dismissed))
    // What is pressed here is no business of the screen beneath.
    dialog.addEventListener('keydown', event => event.stopPropagation())
    document.body.append(dialog)
    dialog.showModal()
  })
}

function line(tag: 'strong' | 'p', text: string) {
  const element = document.createElement(tag)
  element.textContent = text
  element.style.cssText = 'margin:8px 0;white-space:pre-wrap;overflow-wrap:anywhere'
  return element
}

function button(text: string, press: () => void) {
  const element = document.createElement('button')
  element.textContent = text
  element.style.cssText = 'flex:1;padding:10px;border:0;border-radius:8px;font:inherit;background:#eceef5'
  element.addEventListener('click', press)
  return element
}
