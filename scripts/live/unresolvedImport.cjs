// In the live bundle, this stands for every file that is imported but does not exist.
throw new Error('A file that does not exist was used. The start of this run lists the imports that lead nowhere.')
