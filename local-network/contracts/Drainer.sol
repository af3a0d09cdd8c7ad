// SPDX-License-Identifier: MIT
pragma solidity ^0.8.24;

/// The phishing sample's contract: it promises a reward and keeps whatever it is paid.
contract Drainer {
    function claimReward() external payable {}
}
