/*
 * Supplies the two header parts of a project's screen: the logo with its name, and a menu of
 * actions.
 */
import type {ProjectFields} from '@/core/portfolio/defi/DisplayedProject'
import {useAssetMenus, useBalanceMenuAction} from '@/features/tokens/useAssetMenus'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {AssetTitle} from '../parts/AssetTitle'
import {RightMore} from '../parts/RightMore'

/**
 * Kept outside the component, so each render passes the same object.
 */
const LOGO = {borderRadius: 8, backgroundColor: 'transparent'}

/** An app chain is none of the wallet's chains, so its logo gets no badge. */
export function ProjectTitle({project, isRefreshing}: {project: ProjectFields; isRefreshing: boolean}) {
  const logo = <AssetAvatar logo={project.logo} chain={project.chain} size={40} chainSize={16} logoStyle={LOGO} />
  return <AssetTitle picture={logo} name={project.name} maxLength={20} isRefreshing={isRefreshing} />
}

/**
 * The fold actions come first and the balance action last. The balance entry identifies the
 * project by id, chain and the type defi, and `_isExcludeBalance` tells it the present state.
 */
export function ProjectMenu({project}: {project: ProjectFields}) {
  const {id, chain = '', _isExcludeBalance} = project
  const fold = useAssetMenus().ofProject(project)
  const balance = useBalanceMenuAction({id, chainid: chain, type: 'defi'}, _isExcludeBalance)
  return <RightMore actions={[...fold, balance]} />
}
