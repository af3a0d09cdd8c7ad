// SPDX-License-Identifier: MIT
pragma solidity ^0.8.24;

import {ERC1155} from "@openzeppelin/contracts/token/ERC1155/ERC1155.sol";

/// Several copies of each kind, which anybody can mint.
contract PlayItems is ERC1155("") {
    string public constant name = "Play Items";

    function mint(address to, uint256 kind, uint256 copies) external {
        _mint(to, kind, copies, "");
    }
}
