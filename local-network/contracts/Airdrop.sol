// SPDX-License-Identifier: MIT
pragma solidity ^0.8.24;

import {ERC20} from "@openzeppelin/contracts/token/ERC20/ERC20.sol";

contract DroppedToken is ERC20 {
    constructor(string memory name, string memory symbol) ERC20(name, symbol) {
        _mint(msg.sender, 1e12 ether);
    }
}

/// Makes tokens that nobody asked for, and sends one of each to any address.
contract Airdrop {
    DroppedToken[] private _tokens;

    constructor(string[] memory names, string[] memory symbols) {
        for (uint256 i = 0; i < names.length; i++) _tokens.push(new DroppedToken(names[i], symbols[i]));
    }

    function drop(address to) external {
        for (uint256 i = 0; i < _tokens.length; i++) _tokens[i].transfer(to, 1 ether);
    }
}
