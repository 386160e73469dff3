/*
 * Parses and writes small documents and checks the tree between: children of each kind in their
 * order, attributes with entities resolved, and a Fault of kind Format, led by the file's name,
 * for input that is refused.
 */
#include <gtest/gtest.h>

#include "engine/core/Xml.h"

namespace xml_test {
namespace {

using engine::Fault;
using engine::Xml;

TEST(Xml, TellsElementsTextsAndCommentsApart) {
  const Xml root = Xml::Parse(R"(<?xml version="1.0"?><RECORDS><!--note--><A id="1&amp;2"/>text<B><C/></B></RECORDS>)");
  ASSERT_EQ(root.children.size(), 4u);
  EXPECT_EQ(root.children[0].kind, Xml::Kind::Comment);
  EXPECT_EQ(root.children[1].Get("id"), "1&2");
  EXPECT_EQ(root.children[1].Get("missing"), "");
  EXPECT_EQ(root.children[2].text, "text");
  EXPECT_TRUE(root.Find("B")->Find("C"));
  // C lies inside B, and Find looks only at direct children.
  EXPECT_FALSE(root.Find("C"));
}

TEST(Xml, ReadsWhatItWrites) {
  Xml root{.name = "RECORDS"};
  root.children.push_back({.name = "RECORD"});
  root.children[0].Set("name", "<\"狼\" & \n>");
  root.children[0].Set("id", "1");
  // Setting id again replaces its value, so one attribute with 2 is read back.
  root.children[0].Set("id", "2");
  const Xml read = Xml::Parse(root.Write());
  EXPECT_EQ(read.Find("RECORD")->Get("name"), "<\"狼\" & \n>");
  EXPECT_EQ(read.Find("RECORD")->Get("id"), "2");
  EXPECT_EQ(root.Write().substr(0, 38), "<?xml version=\"1.0\" encoding=\"UTF-8\"?>");
}

TEST(Xml, RefusesBadDocuments) {
  std::string deep;
  // Nested a hundred thousand deep, once left open and once closed. The closed one is well formed,
  // so its refusal must come from a limit and not from its syntax.
  for (int i = 0; i < 100'000; ++i) deep += "<a>";
  std::string closed = deep;
  for (int i = 0; i < 100'000; ++i) closed += "</a>";
  for (const std::string& text :
       {std::string(), std::string("<a>"), std::string("<a></b>"), std::string("<a b=1/>"), deep, closed,
        std::string("<!DOCTYPE a [<!ENTITY x SYSTEM \"file:///etc/passwd\">]><a>&x;</a>")}) {
    try {
      Xml::Parse(text, "a.xml");
      FAIL() << text.substr(0, 40);
    } catch (const Fault& fault) {
      EXPECT_EQ(fault.kind(), Fault::Kind::Format);
      EXPECT_EQ(std::string(fault.what()).substr(0, 6), "a.xml:") << fault.what();
    }
  }
}

}  // namespace
}  // namespace xml_test
