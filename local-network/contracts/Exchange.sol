// SPDX-License-Identifier: MIT
pragma solidity ^0.8.24;

import {IERC20} from "@openzeppelin/contracts/token/ERC20/IERC20.sol";
import {SafeERC20} from "@openzeppelin/contracts/token/ERC20/utils/SafeERC20.sol";

/// A constant-product pool of the chain's coin and one token. Whatever it holds is its reserve.
contract Exchange {
    using SafeERC20 for IERC20;

    uint256 private constant FEE_PER_MILLE = 3;
    IERC20 public immutable token;
    /// Who owns how much of the reserves. At first the pool's maker owns it all.
    mapping(address => uint256) public sharesOf;
    uint256 public totalShares;

    constructor(IERC20 token_) payable {
        token = token_;
        sharesOf[msg.sender] = msg.value;
        totalShares = msg.value;
    }

    function tokensFor(uint256 coins) public view returns (uint256) {
        return _output(coins, address(this).balance, token.balanceOf(address(this)));
    }

    function coinsFor(uint256 tokens) public view returns (uint256) {
        return _output(tokens, token.balanceOf(address(this)), address(this).balance);
    }

    function buyTokens(uint256 minimum) external payable returns (uint256 bought) {
        bought = _output(msg.value, address(this).balance - msg.value, token.balanceOf(address(this)));
        require(bought >= minimum, "price moved");
        token.safeTransfer(msg.sender, bought);
    }

    function sellTokens(uint256 amount, uint256 minimum) external returns (uint256 received) {
        received = coinsFor(amount);
        require(received >= minimum, "price moved");
        token.safeTransferFrom(msg.sender, address(this), amount);
        (bool paid, ) = msg.sender.call{value: received}("");
        require(paid, "coins refused");
    }

    function transferShares(address to, uint256 shares) external {
        sharesOf[msg.sender] -= shares;
        sharesOf[to] += shares;
    }

    /// The coins and tokens that these shares stand for.
    function reservesFor(uint256 shares) public view returns (uint256 coins, uint256 tokens) {
        coins = (address(this).balance * shares) / totalShares;
        tokens = (token.balanceOf(address(this)) * shares) / totalShares;
    }

    function removeLiquidity(uint256 shares) external {
        (uint256 coins, uint256 tokens) = reservesFor(shares);
        sharesOf[msg.sender] -= shares;
        totalShares -= shares;
        token.safeTransfer(msg.sender, tokens);
        (bool paid, ) = msg.sender.call{value: coins}("");
        require(paid, "coins refused");
    }

    function _output(uint256 input, uint256 inputReserve, uint256 outputReserve) private pure returns (uint256) {
        uint256 charged = input * (1000 - FEE_PER_MILLE);
        return (charged * outputReserve) / (inputReserve * 1000 + charged);
    }
}
