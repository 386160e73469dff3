// A plug-in of protoc that writes a plain struct and a table of fields for every message of the schema.
#include <google/protobuf/compiler/code_generator.h>
#include <google/protobuf/compiler/plugin.h>
#include <google/protobuf/descriptor.h>
#include <google/protobuf/descriptor.pb.h>
#include <google/protobuf/io/printer.h>
#include <google/protobuf/io/zero_copy_stream.h>

#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

namespace {

using namespace google::protobuf;
using std::string;

// The path without its ending: "a/b.proto" gives "a/b".
string Stem(const FileDescriptor* file) { return file->name().substr(0, file->name().rfind('.')); }

// Leaves out protobuf's own files and those that declare extensions. They get no header, so they
// must not be included either.
bool IsSchema(const FileDescriptor* file) { return file->name().find("google/") != 0 && file->extension_count() == 0; }

// The option message_id. The plug-in does not know the extension, so it finds the value among the unknown fields.
int MessageId(const Descriptor* record) {
  const auto& options = record->options().unknown_fields();
  for (int i = 0; i < options.field_count(); ++i) {
    if (options.field(i).number() == 50001) return static_cast<int>(options.field(i).varint());
  }
  // 0 stands for no id: such a record stays out of the registry and its struct gets no
  // MessageType.
  return 0;
}

bool IsRecord(const FieldDescriptor* field) { return field->type() == FieldDescriptor::TYPE_MESSAGE; }

// Class and kind of one value of the field.
std::pair<string, string> TypeOf(const FieldDescriptor* field) {
  switch (field->type()) {
    case FieldDescriptor::TYPE_INT32:
      return {"int", "Int32"};
    case FieldDescriptor::TYPE_SINT32:
      return {"int", "SInt32"};
    case FieldDescriptor::TYPE_INT64:
      return {"std::int64_t", "Int64"};
    case FieldDescriptor::TYPE_SINT64:
      return {"std::int64_t", "SInt64"};
    case FieldDescriptor::TYPE_FLOAT:
      return {"float", "Float"};
    case FieldDescriptor::TYPE_ENUM:
      // Enums are declared with int as their base, so they share the kind of an int32.
      return {"msg::" + field->enum_type()->name(), "Int32"};
    case FieldDescriptor::TYPE_MESSAGE:
      return {"msg::" + field->message_type()->name(), "Record"};
    case FieldDescriptor::TYPE_BOOL:
      // A repeated bool goes on to the fault below. It would be a std::vector<bool>, whose
      // elements are not plain bools.
      if (!field->is_repeated()) return {"bool", "Bool"};
      break;
    case FieldDescriptor::TYPE_STRING:
      // A repeated field is not required, so a list of texts holds std::string.
      return field->is_required() ? std::pair{"msg::Str", "NeedText"} : std::pair{"std::string", "Text"};
    default:
      break;
  }
  // A type without a case stops the whole run and names the field, rather than leaving it out of
  // the struct.
  throw std::runtime_error(field->full_name() + ": no member for a field of type " + field->type_name());
}

// Types are written with their namespace: a member may bear the name of a type.
string MemberType(const FieldDescriptor* field) {
  // For a message Foo, a single field becomes msg::Ptr<msg::Foo> and a repeated one
  // std::vector<msg::Foo>.
  const string type = TypeOf(field).first;
  if (field->is_repeated()) return "std::vector<" + type + ">";
  return IsRecord(field) ? "msg::Ptr<" + type + ">" : type;
}

class Generator : public compiler::CodeGenerator {
 public:
  // Sees all files at once, since the registry spans them and an id must be unique among them all.
  // A fault is handed to protoc through error, with false as the result.
  bool GenerateAll(const std::vector<const FileDescriptor*>& files, const string& parameter,
                   compiler::GeneratorContext* context, string* error) const override {
    try {
      std::map<int, const Descriptor*> messages;
      std::pair<const Descriptor*, const Descriptor*> taken;
      string includes;
      for (auto* file : files) {
        if (!IsSchema(file)) continue;
        Write(context, Stem(file) + ".h", Header(file));
        Write(context, Stem(file) + ".cpp", Source(file));
        includes += "#include \"" + Stem(file) + ".h\"\n";
        for (int i = 0; i < file->message_type_count(); ++i) {
          const Descriptor* record = file->message_type(i);
          const int id = MessageId(record);
          // A clash is only remembered here. The fault waits until all ids are known, so that it
          // can name one that is free: with 1, 2, 2 and 7 it offers 8. Of several clashes the last
          // is told.
          if (id && !messages.emplace(id, record).second) taken = {record, messages[id]};
        }
      }
      if (auto [record, other] = taken; record) {
        throw std::runtime_error(record->file()->name() + ": " + record->name() + " and " + other->name() + " of " +
                                 other->file()->name() + " have the same id; the next one is " +
                                 std::to_string(messages.rbegin()->first + 1));
      }
      string list;
      // The registry is indexed by id, so gaps are filled: ids 1 and 3 give nullptr, a layout,
      // nullptr, a layout.
      for (int id = 0; id <= messages.rbegin()->first; ++id) {
        list += messages.count(id) ? "    &" + messages[id]->name() + "::layout,\n" : "    nullptr,\n";
      }
      Write(context, "net/messages/Registry.cpp",
            includes +
                "#include \"net/wire/Layout.h\"\n\nnamespace msg {\n\nstatic constexpr const Layout* AllMessages[] = "
                "{\n" +
                list +
                "};\nconstinit const std::span<const Layout* const> Messages = AllMessages;\n\n}  // namespace msg\n");
      return true;
    } catch (const std::exception& fault) {
      *error = fault.what();
      return false;
    }
  }
  // With one file, the registry lists the messages of that file alone.
  bool Generate(const FileDescriptor* file, const string& parameter, compiler::GeneratorContext* context,
                string* error) const override {
    return GenerateAll({file}, parameter, context, error);
  }

 private:
  static void Write(compiler::GeneratorContext* context, const string& name, const string& text) {
    std::unique_ptr<io::ZeroCopyOutputStream> out(context->Open(name));
    // PrintRaw leaves any $ in the text as it is. The printer is a temporary and is gone at the
    // end of this statement, before the stream it writes to.
    io::Printer(out.get(), '$').PrintRaw(text);
  }

  static string Header(const FileDescriptor* file) {
    string text = "#pragma once\n\n#include \"net/wire/Record.h\"\n";
    for (int i = 0; i < file->dependency_count(); ++i) {
      // Files that are no schema have no header to include.
      if (IsSchema(file->dependency(i))) text += "#include \"" + Stem(file->dependency(i)) + ".h\"\n";
    }
    text += "\nnamespace msg {\n";
    // Enums go first because the structs have members of these types.
    for (int i = 0; i < file->enum_type_count(); ++i) text += Enumeration(file->enum_type(i));
    // Shared by all calls, so a record already written because another holds it is not written
    // again.
    std::set<const Descriptor*> done;
    for (int i = 0; i < file->message_type_count(); ++i) Struct(file->message_type(i), done, text);
    return text + "\n}  // namespace msg\n";
  }

  static string Enumeration(const EnumDescriptor* type) {
    string text = "\nenum class " + type->name() + " : int {\n";
    for (int i = 0; i < type->value_count(); ++i) {
      text += "  " + type->value(i)->name() + " = " + std::to_string(type->value(i)->number()) + ",\n";
    }
    return text + "};\n";
  }

  // A record stands after those that it holds.
  static void Struct(const Descriptor* record, std::set<const Descriptor*>& done, string& text) {
    // Marked before its fields are visited, so a record that holds itself, directly or through
    // others, ends the recursion.
    if (!done.insert(record).second) return;
    string members;
    for (int i = 0; i < record->field_count(); ++i) {
      const FieldDescriptor* field = record->field(i);
      // The held record's text is added before this one's, which follows after the loop. Records
      // of other files come in through the includes.
      if (IsRecord(field) && field->message_type()->file() == record->file()) Struct(field->message_type(), done, text);
      const string type = MemberType(field);
      // Numbers, bools and enums would start with no set value, so they get {}. Strings, lists and
      // pointers set themselves up.
      const bool plain = !field->is_repeated() && !IsRecord(field) && field->type() != FieldDescriptor::TYPE_STRING;
      members += "  " + type + " " + field->name() + (plain ? "{};\n" : ";\n");
    }
    text += "\nstruct " + record->name() + " {\n";
    if (int id = MessageId(record))
      text += "  static constexpr std::uint16_t MessageType = " + std::to_string(id) + ";\n";
    text += "  static const Layout layout;\n" + members + "  Unknown unknown;\n};\n";
  }

  static string Source(const FileDescriptor* file) {
    // The tables use offsetof on the structs, and GCC warns about that for types that are not of
    // standard layout.
    string text = "#include \"" + Stem(file) + ".h\"\n\n#include \"net/wire/Layout.h\"\n\n" +
                  "#pragma GCC diagnostic ignored \"-Winvalid-offsetof\"\n\nnamespace msg {\n";
    for (int i = 0; i < file->message_type_count(); ++i) text += Table(file->message_type(i));
    return text + "\n}  // namespace msg\n";
  }

  static string Table(const Descriptor* record) {
    const string& name = record->name();
    // Sorted by field number, whatever the order in the schema.
    std::map<int, string> rows;
    for (int i = 0; i < record->field_count(); ++i) {
      const FieldDescriptor* field = record->field(i);
      const auto [type, kind] = TypeOf(field);
      // The wire types of protobuf: 5 for four fixed bytes, 2 for a length with bytes after it, 0
      // for a varint.
      const int wire = kind == "Float" ? 5 : kind == "Text" || kind == "NeedText" || kind == "Record" ? 2 : 0;
      // Lists and held records are reached through a helper made for their type; a plain value
      // needs only its offset.
      const string access = field->is_repeated() ? "&ListOf<" + type + ">"
                            : IsRecord(field)    ? "&OneOf<" + type + ">"
                                                 : "nullptr";
      const string rule = field->is_repeated() ? "Repeated" : field->is_required() ? "Required" : "Optional";
      // The number times 8 plus the wire type is the tag as it stands in the message: a text with
      // number 3 has 26. The values are given by position, so their order must match the members
      // of Field.
      rows[field->number()] = "    {\"" + field->name() + "\", " + access + ", " +
                              std::to_string(field->number() * 8 + wire) + ", offsetof(" + name + ", " + field->name() +
                              "), Kind::" + kind + ", Rule::" + rule + "},\n";
    }
    // A record without fields gets {} and no array, since C++ has no arrays of length zero.
    string text = "\n", fields = "{}";
    if (!rows.empty()) {
      fields = name + "Fields";
      text += "static constexpr Field " + fields + "[] = {\n";
      for (auto& [tag, row] : rows) text += row;
      text += "};\n";
    }
    const int id = MessageId(record);
    // Also by position, to match Layout. Size, Construct and Destroy let code handle a record
    // knowing only its layout.
    return text + "constinit const Layout " + name + "::layout{\"" + name + "\", " + std::to_string(id) + ", sizeof(" +
           name + "), offsetof(" + name + ", unknown), " + fields + ", &Construct<" + name + ">, &Destroy<" + name +
           ">};\n";
  }
};

}  // namespace

int main(int argc, char** argv) {
  Generator generator;
  // PluginMain reads the request from standard input and answers on standard output, so nothing
  // else may be printed there.
  return compiler::PluginMain(argc, argv, &generator);
}
