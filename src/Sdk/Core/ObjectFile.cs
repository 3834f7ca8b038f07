namespace TessalySDK;

using System.Formats.Nrbf;
using System.Runtime.Serialization;

/// <summary>Files that hold one object in the format MS-NRBF. Reading makes no objects: it only looks at records.</summary>
public static class ObjectFile
{
    private const string Library = "TessalySDK, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";
    private const int RootId = 1,
        LibraryId = 2;

    /// <summary>None when the file is missing, damaged or holds another class. The name of the library that wrote it does not count.</summary>
    public static T? Read<T>(string key, string className, Func<ClassRecord, T> take)
        where T : class
    {
        if (Game.Current.Data.Read(key) is not { Length: > 0 } bytes)
            return null;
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

    /// <summary>An object that has nothing but whole numbers.</summary>
    public static byte[] Bytes(string className, params (string Name, int Value)[] members)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write((byte)SerializationRecordType.SerializedStreamHeader);
        foreach (int number in (int[])[RootId, -1, 1, 0]) // no header object; version 1.0
            writer.Write(number);
        writer.Write((byte)SerializationRecordType.BinaryLibrary);
        writer.Write(LibraryId);
        writer.Write(Library);
        writer.Write((byte)SerializationRecordType.ClassWithMembersAndTypes);
        writer.Write(RootId);
        writer.Write(className);
        writer.Write(members.Length);
        Array.ForEach(members, member => writer.Write(member.Name));
        Array.ForEach(members, _ => writer.Write((byte)0)); // a primitive,
        Array.ForEach(members, _ => writer.Write((byte)8)); // namely Int32
        writer.Write(LibraryId);
        Array.ForEach(members, member => writer.Write(member.Value));
        writer.Write((byte)SerializationRecordType.MessageEnd);
        return stream.ToArray();
    }
}
