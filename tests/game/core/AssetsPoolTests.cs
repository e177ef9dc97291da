/*
 * Checks that an AssetsPool built from two handles to one path leaves neither of them held once it
 * is emptied.
 */
using GameEngine;
using Hotfix.Engine.Base.Components;

namespace Tests.Game.Core;

public sealed class AssetsPoolTests
{
    [Fact]
    public void Of_two_handles_to_one_asset_the_earlier_is_released()
    {
        const string path = "Assets/Bundles/Hotfix/Texts/en_US.json";
        using var loop = new TestLoop(content: true);
        var assets = loop.Loop.Assets;
        var pool = new AssetsPool([assets.Load<TextAsset>(path), assets.Load<TextAsset>(path)]);
        var text = pool.LoadAsset<TextAsset>(path);
        // This can release only what the pool kept, so a handle dropped unreleased by the
        // constructor would keep the old text alive.
        pool.RemoveAllAssets();
        Assert.NotNull(text);
        Assert.NotSame(text, assets.Load<TextAsset>(path).Content); // nobody held it any more
    }
}
