/** Android's web view has no second window: links that want one open in the page's own. */
document.addEventListener(
  'click',
  ({target}) => {
    const link = target instanceof Element && target.closest('a')
    if (link && link.target === '_blank') link.target = '_self'
  },
  true,
)
