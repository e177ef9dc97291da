/*
 * Guards the wire format in three ways. The size of each serialized schema reveals most edits to
 * it, a round trip through bytes shows that filled messages come back equal, and fixed hex strings
 * pin the encoding itself. The round trip alone would not notice a changed field number, since
 * writer and reader would change together.
 */
using Clientproto;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Tests.Protocol;

public class MessageTests
{
    /// <summary>The size depends on every name, number and type in a file: players, servers and saved states rely on them.</summary>
    public static TheoryData<FileDescriptor, int> Files =>
        new()
        {
            { CommonReflection.Descriptor, 3304 },
            { SceneReflection.Descriptor, 3864 },
            { PaymentReflection.Descriptor, 2111 },
            { ActivityReflection.Descriptor, 1342 },
            { ActionReflection.Descriptor, 14133 },
            { AccountReflection.Descriptor, 1033 },
        };

    [Theory]
    [MemberData(nameof(Files))]
    public void Schemas_are_the_agreed_ones(FileDescriptor file, int size) => Assert.Equal(size, file.SerializedData.Length);

    [Fact]
    public void Every_message_survives_the_wire()
    {
        // The schemas added here have no agreed size above; they only take part in the round trip.
        FileDescriptor[] files =
        [
            .. Files.Select(row => (FileDescriptor)row[0]),
            CgReflection.Descriptor,
            MailReflection.Descriptor,
            UserReflection.Descriptor,
            SimpleReflection.Descriptor,
            ClientVersionReflection.Descriptor,
        ];
        var types = files.SelectMany(file => file.MessageTypes).ToList();

        // Counts top-level messages, not nested ones. A message added or removed in one of these
        // schemas needs a new number here.
        Assert.Equal(130 + 56, types.Count);
        Assert.All(
            types,
            type =>
            {
                // The index of the type within its file serves as seed, so a failure repeats with
                // the same values.
                var message = Filled.Message(type, new Random(type.Index));
                Assert.Equal(message, type.Parser.ParseFrom(message.ToByteArray()));
            }
        );
    }

    /// <summary>Bytes that peers already exchange; they catch what the size of a schema cannot.</summary>
    public static TheoryData<IMessage, string> KnownBytes =>
        new()
        {
            {
                new PackReq { Cmd = (uint)ID.GetFrondendAddress },
                "18A89C01"
            },
            {
                new PackResp { Ret = -1 },
                "08FFFFFFFFFFFFFFFFFF01"
            },
            {
                new C2S_GuestLogin
                {
                    // A field starts with its number times 8 plus its wire type. 0A is field 1
                    // with a length, 03, and then "abc"; 18 01 is field 3 with the number 1; 32 04
                    // is field 6 with the four bytes of "WiFi".
                    MachineId = "abc",
                    GroupID = 1,
                    Network = "WiFi",
                },
                "0A036162631801320457694669"
            },
            {
                new S2C_Login { ForceUpdate = true },
                "980101"
            },
            {
                new S2C_Login { GiftCD = 10800 },
                "8001B054"
            },
            {
                new S2C_Login { SceneBubbleIndex = { { 1, 7 } } },
                "520408011007"
            },
            {
                new C2S_EnterScene { SceneId = 1 },
                "0801"
            },
            {
                new C2S_GetFrontendAddress { Channel = "huawei" },
                "1206687561776569"
            },
            {
                new S2C_AccountPhoneSessionLogin { NeedAuthLogin = true },
                "2001"
            },
            {
                new C2S_GetMailList { IndexList = { 3, 4 } },
                "0A020304"
            },
        };

    /// <summary>
    /// The expected text must be in capitals, as ToHexString writes it. In 8001B054, 8001 is the
    /// varint 128, so field 16 with wire type 0, and B054 is 48 + 84 * 128 = 10800.
    /// </summary>
    [Theory]
    [MemberData(nameof(KnownBytes))]
    public void Messages_have_the_agreed_bytes(IMessage message, string bytes) =>
        Assert.Equal(bytes, Convert.ToHexString(message.ToByteArray()));
}
