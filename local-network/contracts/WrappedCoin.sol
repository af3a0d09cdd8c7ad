// SPDX-License-Identifier: MIT
pragma solidity ^0.8.24;

import {ERC20} from "@openzeppelin/contracts/token/ERC20/ERC20.sol";

/// The chain's coin as a token. Its code is placed at the address where wallets expect it, so that no constructor
/// runs and the names must be part of the code.
contract WrappedCoin is ERC20("", "") {
    uint256 private constant BNB_CHAIN = 56;

    function name() public view override returns (string memory) {
        return block.chainid == BNB_CHAIN ? "Wrapped BNB" : "Wrapped Ether";
    }

    function symbol() public view override returns (string memory) {
        return block.chainid == BNB_CHAIN ? "WBNB" : "WETH";
    }

    receive() external payable {
        deposit();
    }

    function deposit() public payable {
        _mint(msg.sender, msg.value);
    }

    function withdraw(uint256 amount) external {
        _burn(msg.sender, amount);
        (bool paid, ) = msg.sender.call{value: amount}("");
        require(paid, "coins refused");
    }
}
