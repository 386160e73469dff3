/*
 * Decodes the server's bonfire commands and hands the values to FactionBonfireProxy, which holds
 * the state. Bind ties each command to its reader. Some readers also show tips, and the one for
 * somebody else's drink does nothing but that.
 */
#include "features/guildbattles/FactionBonfireMessage.h"

#include "config/helpers/ShownName.h"
#include "features/guildbattles/FactionBonfireProxy.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"
#include "ui/dialogs/TipByCode.h"
#include "ui/helpers/Localized.h"

namespace G::BonfireCommands {
namespace {

// Items in braces are evaluated from left to right, so the three reads follow the wire. Plain call
// arguments give no such promise.
ThreeDice ReadDice(ByteArray& in) { return {in.ReadInt(), in.ReadInt(), in.ReadInt()}; }

void GetBonFireData(ByteArray& in) {
  // Read into locals first, because the order in which call arguments are evaluated is
  // unspecified.
  const int time = in.ReadInt(), people = in.ReadInt(), exp = in.ReadInt(), questions = in.ReadInt();
  FactionBonfireProxy::Instance().ReceiveBonFireData(time, people, exp, questions);
}

void GetBonFireState(ByteArray& in) {
  using State = FactionBonfireProxy::BonFireState;
  const int state = in.ReadInt();
  if (state == State::SendAward) Tip(21800192);
  // Steps after DiceResult carry no more fields, so nothing further is read and the proxy gets
  // zeros and an empty text.
  if (state > State::DiceResult) return FactionBonfireProxy::Instance().ReceiveBonFireState(state, 0, 0, 0, "");
  const int left = in.ReadInt(), right = in.ReadInt(), question = in.ReadInt();
  FactionBonfireProxy::Instance().ReceiveBonFireState(state, left, right, question, in.ReadString());
}

void GetDiceNumbers(ByteArray& in) { FactionBonfireProxy::Instance().ReceiveDiceResult(ReadDice(in)); }

void GetDiceBank(ByteArray& in) {
  // The first number isn't used, but it has to be read to reach the count.
  in.ReadInt();
  std::vector<DiceResult> rolls;
  // Each entry is a name and then three dice. A count of 0 gives an empty list, which still tells
  // the proxy that the others' rolls are in.
  for (int count = in.ReadInt(); count > 0; --count) rolls.push_back({.name = in.ReadString(), .dice = ReadDice(in)});
  FactionBonfireProxy::Instance().ReceiveAllDiceResult(rolls);
}

void BonFireDrink(ByteArray& in) {
  constexpr int kRefused = 0, kHasDrunk = 1;
  const bool refused = in.ReadInt() == kRefused;
  // The reason is on the wire only after a refusal.
  const int reason = refused ? in.ReadInt() : 0;
  if (refused) TipByCode(reason, {{kHasDrunk, 21800193}, {2, 21800194}, {3, 50000016}});
  // A refusal because the player has already drunk counts like a success: the number is set to 1
  // either way. Other refusals leave it as it was.
  if (!refused || reason == kHasDrunk) FactionBonfireProxy::Instance().SetDrinkNum(1);
}

void BonFireSomebodyDrink(ByteArray& in) {
  const std::string name = ShownName(in.ReadString());
  // The rate comes in hundredths of a percent, so 1250 is shown as 12.5%.
  const float percent = static_cast<float>(in.ReadInt()) / 100;
  PopTips::ShowPopTips(Format("{0}{1}{2}{3}%", Localized(21800195), name, Localized(21800196), percent));
}

}  // namespace
}  // namespace G::BonfireCommands

void Message::FactionBonfireMessage::Bind() {
  namespace Do = G::BonfireCommands;
  using G::CommandManager, G::ProtocolOut;
  CommandManager::Bind(ProtocolOut::CMD_GUILDFIRE_STATE, Do::GetBonFireState);
  CommandManager::Bind(ProtocolOut::CMD_GUILDFIRE_DICENUMBER, Do::GetDiceNumbers);
  CommandManager::Bind(ProtocolOut::CMD_GUILDFIRE_DICERANK, Do::GetDiceBank);
  CommandManager::Bind(ProtocolOut::CMD_GUILDFIRE_DRINK, Do::BonFireDrink);
  CommandManager::Bind(ProtocolOut::CMD_GUILDFIRE_DRINK_RATE, Do::BonFireSomebodyDrink);
  CommandManager::Bind(ProtocolOut::CMD_GUILDFIRE_LEFTTIME, Do::GetBonFireData);
}
