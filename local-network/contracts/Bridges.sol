// SPDX-License-Identifier: MIT
pragma solidity ^0.8.24;

import {IERC20} from "@openzeppelin/contracts/token/ERC20/IERC20.sol";
import {SafeERC20} from "@openzeppelin/contracts/token/ERC20/utils/SafeERC20.sol";

/// Takes tokens on one chain. The network's operator then pays out on the other, or pays back on the first.
/// The zero address stands for a chain's coin.
abstract contract Bridge {
    using SafeERC20 for IERC20;

    address private constant OPERATOR = 0x9E00000000000000000000000000000000000001;

    /// By the hash of the transaction that made the deposit.
    mapping(bytes32 => bool) public isReleased;

    event Deposited(address sender, address token, uint256 amount, uint256 toChainId, address toToken, uint256 minimum);
    event Released(bytes32 depositHash, uint256 amount);

    function deposit(address token, uint256 amount, uint256 toChainId, address toToken, uint256 minimum)
        external
        payable
    {
        require(msg.value == (token == address(0) ? amount : 0), "wrong value");
        if (token != address(0)) IERC20(token).safeTransferFrom(msg.sender, address(this), amount);
        emit Deposited(msg.sender, token, amount, toChainId, toToken, minimum);
    }

    /// Coins come with the call, tokens just before it.
    function release(bytes32 depositHash, address token, address receiver, uint256 amount) external payable {
        require(msg.sender == OPERATOR, "not the operator");
        require(!isReleased[depositHash], "released already");
        isReleased[depositHash] = true;
        if (token == address(0)) {
            (bool paid, ) = receiver.call{value: amount}("");
            require(paid, "coins refused");
        } else {
            IERC20(token).safeTransfer(receiver, amount);
        }
        emit Released(depositHash, amount);
    }
}

// The two differ in what the operator charges, and in how long it takes.

contract FerryBridge is Bridge {}

contract ExpressBridge is Bridge {}
