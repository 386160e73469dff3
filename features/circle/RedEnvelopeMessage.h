/*
 * Declares one static handler for each server command, all fed from a byte stream and keeping no
 * state of their own. The private readers nest: updateRedEnvelope calls ReadPacket, which calls
 * ReadTakers for the people who took from it.
 */
#pragma once

#include "engine/core/Values.h"

namespace G {
class ByteArray;
struct PersonMoney;
struct RedEnvelopeVO;
}  // namespace G

namespace Message {

// The server's commands about red packets.
class RedEnvelopeMessage {
 public:
  static void delRedEnvelope(G::ByteArray& bytes);
  static void updateRedEnvelope(G::ByteArray& bytes);
  static void CMD_REDPACKET_ADD(G::ByteArray& bytes);
  static void CMD_REDPACKET_ROB(G::ByteArray& bytes);
  static void CMD_ROLE_REDPACKET_INFO(G::ByteArray& bytes);
  static void CMD_ROLE_REDPACKETITEM_INFO(G::ByteArray& bytes);

 private:
  static std::vector<G::PersonMoney> ReadTakers(std::string_view takers);
  static engine::Ptr<G::RedEnvelopeVO> ReadPacket(G::ByteArray& bytes);
};

}  // namespace Message
