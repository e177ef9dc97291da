using Clientproto;
using Google.Protobuf;
using Hotfix.Engine;
using Hotfix.Engine.Module;
using Tests.Protocol;

namespace Tests.Game.Player;

public sealed class SavedFieldsTests
{
    /// <summary>Fields that no module writes. A feature takes its fields off this list when it comes to life.</summary>
    private static readonly string[] _passThrough =
    [
        // The upload itself sets these.
        "messageID",
        "version",
        // The server keeps these for itself.
        "scene.actId",
        "scene.unlockSpriteProduceMaintainMaterial",
        // The protocol has these, and the game never had a use for them.
        "dataChangeCheck",
        "hasRecvAward",
        "hasRecvShareAward",
        "clubTaskData",
        "gameTaskData",
        "scene.bubbles",
        "scene.bubbleIndex",
    ];

    /// <summary>Every field begins with nonsense; the module that owns it puts its own state in its place.</summary>
    [Fact]
    public void Every_field_of_an_upload_is_written_by_a_module()
    {
        using var game = new WholeGame();
        var before = Filled.Message<SetData>();
        var after = before.Clone();
        foreach (var module in HotfixApp.Instance().GetModuleManager().GetModules<ISavesState>())
            module.Save(after);

        var untouched = Untouched(before, after).Concat(Untouched(before.Scene, after.Scene).Select(name => "scene." + name)).ToList();
        Assert.True(!untouched.Except(_passThrough).Any(), $"No module writes: {string.Join(", ", untouched.Except(_passThrough))}");
        Assert.True(!_passThrough.Except(untouched).Any(), $"Take off the list: {string.Join(", ", _passThrough.Except(untouched))}");
    }

    private static IEnumerable<string> Untouched(IMessage before, IMessage after) =>
        before
            .Descriptor.Fields.InDeclarationOrder()
            .Where(field => Equals(field.Accessor.GetValue(before), field.Accessor.GetValue(after)))
            .Select(field => field.Name);
}
