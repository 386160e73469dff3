/*
 * Defines the keys of the number keyboard and the tags of the windows that open it, each with a
 * table of names. The keyboard sends a key together with its window's tag, and CountInput ignores
 * keys whose tag isn't its own. The order of the keys matters: Zero to Nine must keep the values 0
 * to 9, since they are used directly as digits and to form the characters of the hot keys.
 */
#pragma once

#include "engine/core/EnumNames.h"

namespace G {

// The number keyboard: its keys, and the windows that use it. A window's name tags what is sent.
struct SmallKeyboardKeyValue {
  // Null: closed without an answer.
  enum class KeyValue { Zero, One, Two, Three, Four, Five, Six, Seven, Eight, Nine, Back, Sure, Null };
  // A window that is added here needs a row in the table below as well, and a name that no other
  // window has, or both would take the same keys.
  enum class KeySources {
    Null,
    ZengSongLiWu,
    StallShelvesView,
    RED_ENVELOPE_NUM,
    RED_ENVELOPE_VALUE,
    StallBuyView,
    ShangHui,
    TrainSkill,
    ShangChengView,
    CurrencyExchange,
    CircleGivenGift,
    QuickBuy,
    NewShop,
    Compose
  };
};

// The parameter has no name because only its type counts: it picks this table over the other. The
// enumerators are brought in inside each function, as both enums have a Null and would clash in
// one scope.
constexpr auto EnumTable(SmallKeyboardKeyValue::KeyValue) {
  using enum SmallKeyboardKeyValue::KeyValue;
  return std::to_array<engine::EnumEntry<SmallKeyboardKeyValue::KeyValue>>({{Zero, "Zero"},
                                                                            {One, "One"},
                                                                            {Two, "Two"},
                                                                            {Three, "Three"},
                                                                            {Four, "Four"},
                                                                            {Five, "Five"},
                                                                            {Six, "Six"},
                                                                            {Seven, "Seven"},
                                                                            {Eight, "Eight"},
                                                                            {Nine, "Nine"},
                                                                            {Back, "Back"},
                                                                            {Sure, "Sure"},
                                                                            {Null, "Null"}});
}

constexpr auto EnumTable(SmallKeyboardKeyValue::KeySources) {
  using enum SmallKeyboardKeyValue::KeySources;
  return std::to_array<engine::EnumEntry<SmallKeyboardKeyValue::KeySources>>(
      {{Null, "Null"},
       {ZengSongLiWu, "ZengSongLiWu"},
       {StallShelvesView, "StallShelvesView"},
       {RED_ENVELOPE_NUM, "RED_ENVELOPE_NUM"},
       {RED_ENVELOPE_VALUE, "RED_ENVELOPE_VALUE"},
       {StallBuyView, "StallBuyView"},
       {ShangHui, "ShangHui"},
       {TrainSkill, "TrainSkill"},
       {ShangChengView, "ShangChengView"},
       {CurrencyExchange, "CurrencyExchange"},
       {CircleGivenGift, "CircleGivenGift"},
       {QuickBuy, "QuickBuy"},
       {NewShop, "NewShop"},
       {Compose, "Compose"}});
}

}  // namespace G
