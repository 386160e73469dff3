#pragma once

// Lengths of time in seconds, as most tables and messages count them. `DateTime::kDay` is one in milliseconds.
namespace G::span {

constexpr int kMinute = 60, kHour = 60 * kMinute, kDay = 24 * kHour;

}  // namespace G::span
