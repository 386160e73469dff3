#pragma once

#include "engine/core/EnumNames.h"

namespace G {

// What a fighter can play. The name of each is also that of its state in the animator.
enum class ActionID {
  idle00,
  idle02,
  idle03,
  idle04,
  actrun,
  bajian,
  shoujian,
  atk01,
  atk02,
  atk03,
  atk04,
  atk05,
  jineng01,
  jineng02,
  jineng03,
  jineng04,
  jineng05,
  jineng06,
  jineng07,
  jineng08,
  sk01,
  sk02,
  hit,
  shoushang,
  die,
  xuanyun,
  jineng11,
  jineng12,
  max = 63,  // no action
};

constexpr auto EnumTable(ActionID) {
  using enum ActionID;
  return std::to_array<engine::EnumEntry<ActionID>>({
      {idle00, "idle00"},     {idle02, "idle02"},     {idle03, "idle03"},     {idle04, "idle04"},
      {actrun, "actrun"},     {bajian, "bajian"},     {shoujian, "shoujian"}, {atk01, "atk01"},
      {atk02, "atk02"},       {atk03, "atk03"},       {atk04, "atk04"},       {atk05, "atk05"},
      {jineng01, "jineng01"}, {jineng02, "jineng02"}, {jineng03, "jineng03"}, {jineng04, "jineng04"},
      {jineng05, "jineng05"}, {jineng06, "jineng06"}, {jineng07, "jineng07"}, {jineng08, "jineng08"},
      {sk01, "sk01"},         {sk02, "sk02"},         {hit, "hit"},           {shoushang, "shoushang"},
      {die, "die"},           {xuanyun, "xuanyun"},   {jineng11, "jineng11"}, {jineng12, "jineng12"},
      {max, "max"},
  });
}

constexpr bool IsComboStep(ActionID id) { return id >= ActionID::atk01 && id <= ActionID::atk05; }
constexpr bool IsSkillAction(ActionID id) { return id >= ActionID::jineng01; }  // all below count as basic attacks

}  // namespace G
