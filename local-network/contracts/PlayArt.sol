// SPDX-License-Identifier: MIT
pragma solidity ^0.8.24;

import {ERC721} from "@openzeppelin/contracts/token/ERC721/ERC721.sol";

/// Single pieces, which anybody can mint.
contract PlayArt is ERC721("Play Art", "ART") {
    uint256 public minted;

    function mint(address to) external returns (uint256 id) {
        id = ++minted;
        _mint(to, id);
    }
}
