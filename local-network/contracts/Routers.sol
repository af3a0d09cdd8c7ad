// SPDX-License-Identifier: MIT
pragma solidity ^0.8.24;

import {IERC20} from "@openzeppelin/contracts/token/ERC20/IERC20.sol";
import {SafeERC20} from "@openzeppelin/contracts/token/ERC20/utils/SafeERC20.sol";
import {Exchange} from "./Exchange.sol";
import {WrappedCoin} from "./WrappedCoin.sol";

/// Trades by way of the chain's coin and keeps a fee. Routers are placed at the addresses that wallets trust, so no
/// constructor runs, and each call brings its route: the venue that turns the paid token into coins, and the venue
/// that turns coins into the received token. A venue is a pool, or the token itself where it is the wrapped coin.
abstract contract Router {
    using SafeERC20 for IERC20;

    address private constant COIN = 0xEeeeeEeeeEeEeeEeEeEeeEEEeeeeEeeeeeeeEEeE;

    struct Order {
        address pay;
        address buy;
        uint256 amount;
        uint256 minimum;
        address receiver;
    }

    receive() external payable {}

    function quote(address pay, address buy, uint256 amount, bytes calldata route) external view returns (uint256) {
        (address seller, address buyer) = abi.decode(route, (address, address));
        uint256 coins = _afterFee(pay == COIN || pay == seller ? amount : Exchange(seller).coinsFor(amount));
        return buy == COIN || buy == buyer ? coins : Exchange(buyer).tokensFor(coins);
    }

    /// In hundredths of a percent.
    function _fee() internal pure virtual returns (uint256);

    function _trade(Order memory order, bytes calldata route) internal returns (uint256 bought) {
        (address seller, address buyer) = abi.decode(route, (address, address));
        bought = _buy(order.buy, _afterFee(_sell(order.pay, order.amount, seller)), buyer);
        require(bought >= order.minimum, "return below minimum");
        address receiver = order.receiver == address(0) ? msg.sender : order.receiver;
        if (order.buy == COIN) {
            (bool paid, ) = receiver.call{value: bought}("");
            require(paid, "coins refused");
        } else {
            IERC20(order.buy).safeTransfer(receiver, bought);
        }
    }

    function _sell(address token, uint256 amount, address venue) private returns (uint256 coins) {
        require(msg.value == (token == COIN ? amount : 0), "wrong value");
        if (token == COIN) return amount;
        IERC20(token).safeTransferFrom(msg.sender, address(this), amount);
        if (token == venue) {
            WrappedCoin(payable(token)).withdraw(amount);
            return amount;
        }
        IERC20(token).forceApprove(venue, amount);
        return Exchange(venue).sellTokens(amount, 0);
    }

    function _buy(address token, uint256 coins, address venue) private returns (uint256) {
        if (token == COIN) return coins;
        if (token != venue) return Exchange(venue).buyTokens{value: coins}(0);
        WrappedCoin(payable(token)).deposit{value: coins}();
        return coins;
    }

    function _afterFee(uint256 coins) private pure returns (uint256) {
        return coins - (coins * _fee()) / 10_000;
    }
}

/// Takes calls in the shape of 1inch's `swap`, which wallets can decode.
contract OneInchRouter is Router {
    struct Description {
        address srcToken;
        address dstToken;
        address srcReceiver;
        address dstReceiver;
        uint256 amount;
        uint256 minReturnAmount;
        uint256 flags;
    }

    function swap(address, Description calldata desc, bytes calldata route) external payable returns (uint256) {
        return _trade(Order(desc.srcToken, desc.dstToken, desc.amount, desc.minReturnAmount, desc.dstReceiver), route);
    }

    function _fee() internal pure override returns (uint256) {
        return 10;
    }
}

/// Takes calls in the shape of KyberSwap's `swapSimpleMode`, which wallets can decode.
contract KyberRouter is Router {
    struct Description {
        address srcToken;
        address dstToken;
        address[] srcReceivers;
        uint256[] srcAmounts;
        address[] feeReceivers;
        uint256[] feeAmounts;
        address dstReceiver;
        uint256 amount;
        uint256 minReturnAmount;
        uint256 flags;
        bytes permit;
    }

    function swapSimpleMode(address, Description calldata desc, bytes calldata route, bytes calldata)
        external
        payable
        returns (uint256)
    {
        return _trade(_orderOf(desc), route);
    }

    function _orderOf(Description calldata desc) private pure returns (Order memory) {
        return Order(desc.srcToken, desc.dstToken, desc.amount, desc.minReturnAmount, desc.dstReceiver);
    }

    function _fee() internal pure override returns (uint256) {
        return 40;
    }
}

/// Takes calls that no wallet can decode.
contract OpaqueRouter is Router {
    function fill(Order calldata order, bytes calldata route) external payable returns (uint256) {
        return _trade(order, route);
    }

    function _fee() internal pure override returns (uint256) {
        return 80;
    }
}
