#pragma once

namespace G {

class GamePacket;

// The kind of packet that answers this one, 0 where none is known. See `GamePacket::Kind`.
int AnswerTo(const GamePacket& request);

}  // namespace G
