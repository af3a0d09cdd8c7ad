// SPDX-License-Identifier: MIT
pragma solidity ^0.8.24;

/// Anybody may leave a greeting. The remote API pays the gas for it.
contract Guestbook {
    mapping(address guest => string) public greetingOf;

    function greet(string calldata greeting) external {
        greetingOf[msg.sender] = greeting;
    }
}
