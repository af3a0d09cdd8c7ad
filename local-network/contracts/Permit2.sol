// SPDX-License-Identifier: MIT
pragma solidity ^0.8.24;

import {IERC20} from "@openzeppelin/contracts/token/ERC20/IERC20.sol";
import {SafeERC20} from "@openzeppelin/contracts/token/ERC20/utils/SafeERC20.sol";
import {MessageHashUtils} from "@openzeppelin/contracts/utils/cryptography/MessageHashUtils.sol";
import {SignatureChecker} from "@openzeppelin/contracts/utils/cryptography/SignatureChecker.sol";

/// Allowances that expire and that a signature can grant, for any token that has approved this contract. It offers
/// what wallets use of Permit2, and its code is placed at the address where they expect it.
contract Permit2 {
    using SafeERC20 for IERC20;

    struct PermitDetails {
        address token;
        uint160 amount;
        uint48 expiration;
        uint48 nonce;
    }

    struct PermitSingle {
        PermitDetails details;
        address spender;
        uint256 sigDeadline;
    }

    struct PermitBatch {
        PermitDetails[] details;
        address spender;
        uint256 sigDeadline;
    }

    struct TokenSpenderPair {
        address token;
        address spender;
    }

    struct Allowance {
        uint160 amount;
        uint48 expiration;
        uint48 nonce;
    }

    string private constant DETAILS = "PermitDetails(address token,uint160 amount,uint48 expiration,uint48 nonce)";
    string private constant SINGLE = "PermitSingle(PermitDetails details,address spender,uint256 sigDeadline)";
    string private constant BATCH = "PermitBatch(PermitDetails[] details,address spender,uint256 sigDeadline)";

    mapping(address owner => mapping(address token => mapping(address spender => Allowance))) public allowance;

    event Approval(address indexed owner, address indexed token, address indexed spender, uint160 amount, uint48 expiration);
    event Permit(
        address indexed owner,
        address indexed token,
        address indexed spender,
        uint160 amount,
        uint48 expiration,
        uint48 nonce
    );
    event Lockdown(address indexed owner, address token, address spender);

    function DOMAIN_SEPARATOR() public view returns (bytes32) {
        bytes32 kind = keccak256("EIP712Domain(string name,uint256 chainId,address verifyingContract)");
        return keccak256(abi.encode(kind, keccak256("Permit2"), block.chainid, address(this)));
    }

    function approve(address token, address spender, uint160 amount, uint48 expiration) external {
        _allow(allowance[msg.sender][token][spender], amount, expiration);
        emit Approval(msg.sender, token, spender, amount, expiration);
    }

    function permit(address owner, PermitSingle calldata single, bytes calldata signature) external {
        bytes32 message = _hashPermit(SINGLE, _hash(single.details), single.spender, single.sigDeadline);
        _checkSignature(owner, message, single.sigDeadline, signature);
        _grant(owner, single.spender, single.details);
    }

    function permit(address owner, PermitBatch calldata batch, bytes calldata signature) external {
        bytes32[] memory hashes = new bytes32[](batch.details.length);
        for (uint256 i; i < hashes.length; i++) hashes[i] = _hash(batch.details[i]);
        bytes32 message = _hashPermit(BATCH, keccak256(abi.encodePacked(hashes)), batch.spender, batch.sigDeadline);
        _checkSignature(owner, message, batch.sigDeadline, signature);
        for (uint256 i; i < hashes.length; i++) _grant(owner, batch.spender, batch.details[i]);
    }

    function transferFrom(address from, address to, uint160 amount, address token) external {
        Allowance storage allowed = allowance[from][token][msg.sender];
        require(block.timestamp <= allowed.expiration, "allowance expired");
        require(amount <= allowed.amount, "allowance too small");
        if (allowed.amount != type(uint160).max) allowed.amount -= amount;
        IERC20(token).safeTransferFrom(from, to, amount);
    }

    function lockdown(TokenSpenderPair[] calldata approvals) external {
        for (uint256 i; i < approvals.length; i++) {
            allowance[msg.sender][approvals[i].token][approvals[i].spender].amount = 0;
            emit Lockdown(msg.sender, approvals[i].token, approvals[i].spender);
        }
    }

    function _grant(address owner, address spender, PermitDetails calldata details) private {
        Allowance storage allowed = allowance[owner][details.token][spender];
        require(details.nonce == allowed.nonce++, "wrong nonce");
        _allow(allowed, details.amount, details.expiration);
        emit Permit(owner, details.token, spender, details.amount, details.expiration, details.nonce);
    }

    /// An allowance without an end lasts for this block only.
    function _allow(Allowance storage allowed, uint160 amount, uint48 expiration) private {
        allowed.amount = amount;
        allowed.expiration = expiration == 0 ? uint48(block.timestamp) : expiration;
    }

    function _checkSignature(address owner, bytes32 message, uint256 deadline, bytes calldata signature) private view {
        require(block.timestamp <= deadline, "signature expired");
        bytes32 digest = MessageHashUtils.toTypedDataHash(DOMAIN_SEPARATOR(), message);
        require(SignatureChecker.isValidSignatureNow(owner, digest, signature), "wrong signature");
    }

    function _hash(PermitDetails calldata details) private pure returns (bytes32) {
        return keccak256(abi.encode(keccak256(bytes(DETAILS)), details));
    }

    function _hashPermit(string memory kind, bytes32 details, address spender, uint256 deadline)
        private
        pure
        returns (bytes32)
    {
        return keccak256(abi.encode(keccak256(abi.encodePacked(kind, DETAILS)), details, spender, deadline));
    }
}
