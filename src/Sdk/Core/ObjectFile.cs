/*
 * Saves one object to bytes in the binary format MS-NRBF and reads such a file back. Read decodes
 * the records, checks the class name and lets the caller pick the values. Bytes runs an
 * ObjectWriter, which writes header, library and root object, then works through a queue of lists
 * and arrays that the root refers to, and closes with an end record. Ids tie a reference to the
 * body that follows later, so the order of writing matters.
 */
namespace TessalySDK;

using System.Formats.Nrbf;
using System.Runtime.Serialization;

/// <summary>Files that hold one object in the format MS-NRBF. Reading makes no objects: it only looks at records.</summary>
public static class ObjectFile
{
    /// <summary>None when the file is missing, damaged or holds another class. The name of the library that wrote it does not count.</summary>
    public static T? Read<T>(string key, string className, Func<ClassRecord, T> take)
        where T : class
    {
        // A missing file and an empty one are treated alike.
        if (Game.Current.Data.Read(key) is not { Length: > 0 } bytes)
            return null;
        // The caller's function runs inside the try, so a member that is missing or has another
        // type also leads to null. Exceptions outside the list below still reach the caller.
        try
        {
            return NrbfDecoder.Decode(new MemoryStream(bytes)) is ClassRecord record && record.TypeName.FullName == className
                ? take(record)
                : null;
        }
        catch (Exception e)
            when (e
                    is SerializationException
                        or IOException
                        or ArgumentException
                        or NotSupportedException
                        or InvalidOperationException
                        or KeyNotFoundException
            )
        {
            return null;
        }
    }

    /// <summary>An object of whole numbers, texts, and lists of texts or of flags.</summary>
    public static byte[] Bytes(string className, params (string Name, object Value)[] members)
    {
        using var stream = new MemoryStream();
        using var writer = new ObjectWriter(stream);
        writer.WriteRoot(className, members);
        return stream.ToArray();
    }
}

/// <summary>Writes the few kinds of records that our files need. Lists follow the object that refers to them.</summary>
internal sealed class ObjectWriter(Stream stream) : BinaryWriter(stream)
{
    private const string Library = "TessalySDK, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";
    private const string StandardLibrary = "mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089";
    private const int RootId = 1,
        LibraryId = 2;
    private const byte BooleanCode = 1,
        Int32Code = 8;
    /// <summary>
    /// Bodies that were referred to but not yet written, in the order of their references.
    /// </summary>
    private readonly Queue<Action> _referred = [];
    /// <summary>
    /// The last id given out. It starts at the library's 2, so the first text or list gets 3.
    /// </summary>
    private int _lastId = LibraryId;

    private enum Kind : byte
    {
        Primitive = 0,
        String = 1,
        SystemClass = 3,
        StringArray = 6,
        PrimitiveArray = 7,
    }

    /// <summary>The array inside a list.</summary>
    private sealed record Items(Array Values);

    public void WriteRoot(string className, (string Name, object Value)[] members)
    {
        Begin(SerializationRecordType.SerializedStreamHeader, RootId, -1, 1, 0); // no header object; version 1.0
        Begin(SerializationRecordType.BinaryLibrary, LibraryId);
        Write(Library);
        WriteObject(RootId, className, members);
        // A loop, not one pass over a fixed list, because writing a list adds its inner array to
        // the queue.
        while (_referred.TryDequeue(out var write))
            write();
        Begin(SerializationRecordType.MessageEnd);
    }

    private void WriteObject(int id, string className, params (string Name, object Value)[] members)
    {
        // The format wants the members column by column: all names, all kinds, all further type
        // details, then all values. Each pass must keep the same order, or a reader pairs values
        // with the wrong names. Only the root belongs to our library and so carries its id; a list
        // is a system class and has none.
        Begin(id == RootId ? SerializationRecordType.ClassWithMembersAndTypes : SerializationRecordType.SystemClassWithMembersAndTypes, id);
        Write(className);
        Write(members.Length);
        Array.ForEach(members, member => Write(member.Name));
        Array.ForEach(members, member => Write((byte)KindOf(member.Value)));
        Array.ForEach(members, member => WriteMoreAboutKind(member.Value));
        if (id == RootId)
            Write(LibraryId);
        Array.ForEach(members, member => WriteValue(member.Value));
    }

    private static Kind KindOf(object value) =>
        value switch
        {
            int => Kind.Primitive,
            string => Kind.String,
            string[] or bool[] => Kind.SystemClass,
            Items { Values: string[] } => Kind.StringArray,
            Items => Kind.PrimitiveArray,
            _ => throw new NotSupportedException($"A {value.GetType()} cannot be written."),
        };

    /// <summary>
    /// For a string[] this gives List`1 with System.String and the standard library inside the
    /// double brackets.
    /// </summary>
    private static string ListName(Array list) =>
        $"System.Collections.Generic.List`1[[{list.GetType().GetElementType()}, {StandardLibrary}]]";

    /// <summary>
    /// A list adds its class name, and a number or an array of flags adds a type code. Texts and
    /// arrays of texts need nothing more.
    /// </summary>
    private void WriteMoreAboutKind(object value)
    {
        if (value is Array list)
            Write(ListName(list));
        else if (value is int or Items { Values: bool[] })
            Write(value is int ? Int32Code : BooleanCode);
    }

    private void WriteValue(object value)
    {
        // Numbers and texts are written in place; a list or array leaves only a reference and
        // queues its body under the same id. A root with a text and then a list of two texts uses
        // 3 for the text, 4 for the list, 5 for its array, and 6 and 7 for the texts inside.
        if (value is int number)
            Write(number);
        else if (value is string text)
        {
            Begin(SerializationRecordType.BinaryObjectString, ++_lastId);
            Write(text);
        }
        else
        {
            int id = ++_lastId;
            Begin(SerializationRecordType.MemberReference, id);
            _referred.Enqueue(() => WriteReferred(id, value));
        }
    }

    private void WriteReferred(int id, object value)
    {
        switch (value)
        {
            case Array list:
                // Imitates the private fields of List<T>. The array is written without spare room,
                // so _size must equal its length.
                WriteObject(id, ListName(list), ("_items", new Items(list)), ("_size", list.Length), ("_version", list.Length));
                break;
            case Items { Values: string[] texts }:
                Begin(SerializationRecordType.ArraySingleString, id, texts.Length);
                Array.ForEach(texts, WriteValue);
                break;
            case Items { Values: bool[] flags }:
                Begin(SerializationRecordType.ArraySinglePrimitive, id, flags.Length);
                Write(BooleanCode);
                Array.ForEach(flags, Write);
                break;
        }
    }

    /// <summary>
    /// One byte for the record type, then four for each number: the stream header with its four
    /// numbers takes 17 bytes.
    /// </summary>
    private void Begin(SerializationRecordType record, params int[] numbers)
    {
        Write((byte)record);
        Array.ForEach(numbers, Write);
    }
}
