#pragma once

#include "util/Names.h"

// Small records that tables, packets and notifications carry. Those with ReadFromByteArray read themselves from the
// legacy buffer, field by field.
namespace G {

// A reward, a cost or a count.
struct IdNumberVo {
  int id = 0;
  int num = 0;

  // Reads "id|num|id|num…". None for an empty text or an odd number of pieces.
  static List<Ptr<IdNumberVo>> create(std::string_view val);

  void ReadFromByteArray(auto& bytes) {
    id = bytes.ReadVarint32();
    num = bytes.ReadVarint32();
  }
};

struct IdNumberVo2 {
  int int1 = 0;
  int int2 = 0;
  int int3 = 0;

  void ReadFromByteArray(auto& bytes) {
    int1 = bytes.ReadVarint32();
    int2 = bytes.ReadVarint32();
    int3 = bytes.ReadVarint32();
  }
};

struct IdNumberVo3 {
  int int1 = 0;
  int int2 = 0;
  int int3 = 0;
  int int4 = 0;

  void ReadFromByteArray(auto& bytes) {
    int1 = bytes.ReadVarint32();
    int2 = bytes.ReadVarint32();
    int3 = bytes.ReadVarint32();
    int4 = bytes.ReadVarint32();
  }
};

struct IdStringVo {
  int id = 0;
  std::string str;

  void ReadFromByteArray(auto& bytes) {
    id = bytes.ReadVarint32();
    str = bytes.ReadString();
  }
};

// What an action costs.
struct ConsumptionVo {
  int itemId = 0;
  int itemCount = 0;
};

// Two, three or four values that travel together.
template <class... T>
struct IdValueVO;

template <class A, class B>
struct IdValueVO<A, B> {
  A id{};
  B value{};
};

template <class A, class B, class C>
struct IdValueVO<A, B, C> {
  A id{};
  B value1{};
  C value2{};
};

template <class A, class B, class C, class D>
struct IdValueVO<A, B, C, D> {
  A id{};
  B value1{};
  C value2{};
  D value3{};
};

}  // namespace G
