// SPDX-License-Identifier: MIT
pragma solidity ^0.8.24;

import {IERC20} from "@openzeppelin/contracts/token/ERC20/IERC20.sol";
import {SafeERC20} from "@openzeppelin/contracts/token/ERC20/utils/SafeERC20.sol";

/// Lends one token against another, at a fixed price and without interest.
contract Lending {
    using SafeERC20 for IERC20;

    struct Account {
        uint256 supplied;
        uint256 borrowed;
    }

    IERC20 public immutable collateral;
    IERC20 public immutable loan;
    /// How much may be borrowed against one whole token of the collateral.
    uint256 public immutable creditPerToken;
    mapping(address => Account) public accounts;

    constructor(IERC20 collateral_, IERC20 loan_, uint256 creditPerToken_) {
        collateral = collateral_;
        loan = loan_;
        creditPerToken = creditPerToken_;
    }

    /// The sender pays the collateral and receives the loan. The owner gets the position, so it must carry itself.
    function open(address owner, uint256 supplied, uint256 borrowed) external {
        require(borrowed * 1 ether <= supplied * creditPerToken, "too little collateral");
        accounts[owner].supplied += supplied;
        accounts[owner].borrowed += borrowed;
        collateral.safeTransferFrom(msg.sender, address(this), supplied);
        loan.safeTransfer(msg.sender, borrowed);
    }

    /// Repays the sender's whole loan and returns the collateral.
    function close() external {
        Account memory account = accounts[msg.sender];
        delete accounts[msg.sender];
        loan.safeTransferFrom(msg.sender, address(this), account.borrowed);
        collateral.safeTransfer(msg.sender, account.supplied);
    }
}
