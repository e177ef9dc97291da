/*
 * Tests the inspection itself: a message dialog is first shown to be free of faults, then broken
 * in one way, and the matching fault must be reported. All cases share one running game, but each
 * gets a new dialog, so no breakage carries over to the next.
 */
using System.Numerics;
using Game.Common;
using GameEngine;
using Hotfix.Engine;
using Tests.Windows.Checks;

namespace Tests.Windows;

public sealed class InspectionTests
{
    /// <summary>Each breaks a sound dialog in one way.</summary>
    private static readonly (string Fault, Action<Text, SceneObject> Break)[] _breakages =
    [
        ("does not fit", (text, _) => text.Value = string.Concat(Enumerable.Repeat("Туман. ", 400))),
        ("is too small", (text, _) => text.Transform.LocalScale = new(.4f)),
        ("is cut off", (text, _) => text.Object.Rect!.AnchoredPosition += new Vector2(0, 900)),
        ("is cut off", (text, _) => Narrow(text.Transform.Parent!.Object).AddComponent<Mask>()),
        ("leaves ButtonGreen", (_, button) => Widen(button.GetComponentInChildren<Text>()!)),
        ("lies under", (text, button) => text.Transform.Position = button.Transform.Position),
        ("shows an id or a placeholder", (text, _) => text.Value = "ID_NO_SPACE"),
        ("shows an id or a placeholder", (text, _) => text.Value = "Туман {0}"),
        ("is not translated", (text, _) => text.Value = "Lorem ipsum"),
        ("has a letter that no font has", (text, _) => text.Value = "\U0010FFFD"),
        ("has no picture", (_, button) => button.GetComponent<Image>()!.Sprite = null),
        ("cannot be hit", (_, button) => button.GetComponent<Image>()!.TakesTouches = false),
    ];

    [Fact]
    public void Each_check_finds_its_fault_in_a_broken_dialog()
    {
        // Russian, because untranslated words are recognized by their Latin script; in English
        // "Lorem ipsum" would pass.
        using var game = new WholeGame(new() { Language = LanguageType.Russian, PressesPlay = false });
        foreach (var (fault, breakIt) in _breakages)
        {
            var dialog = GameLoop
                .Current.Assets.Load<Prefab>("Assets/Bundles/UI/UICommon/Dialogs/Prefabs/MessageDialog.prefab")
                .Get<Prefab>()!
                .Create(HotfixApp.Instance().GetUIManager().GetCanvasByViewLevel(UILevel.Dialog));
            game.Seconds(1, step: .2f);
            var (text, button) = (game.Find("MessageDialog/TextContent")!.GetComponent<Text>()!, game.Find("MessageDialog/ButtonGreen")!);
            text.Value = "Свет отгоняет туман";
            // A button without a click handler is not checked for being hittable, so the "cannot
            // be hit" case needs this one.
            button.GetComponent<Button>()!.Clicked.Add(() => { });
            // Without this check, a fault that was there from the start could pass for the effect
            // of the breakage.
            Assert.Empty(Inspection.FindFaults(game, dialog, LanguageType.Russian));

            breakIt(text, button);
            game.Step();
            Assert.Contains(
                Inspection.FindFaults(game, dialog, LanguageType.Russian),
                found => found.Contains(fault, StringComparison.Ordinal)
            );
            // The next round looks the dialog up by the same path, so this one has to be gone.
            dialog.Destroy();
        }
    }

    /// <summary>
    /// The text is widened by 1000 before its box shrinks to 60, so that it still fits its own
    /// rectangle. Otherwise "does not fit" would be reported, as size is judged before place and a
    /// text gets only one fault.
    /// </summary>
    private static SceneObject Narrow(SceneObject box)
    {
        box.GetComponentInChildren<Text>()!.Object.Rect!.SizeDelta += new Vector2(1000, 0);
        box.Rect!.SetWidth(60);
        return box;
    }

    /// <summary>
    /// The 500 units give the longer label room on its own rectangle, so it sticks out of the
    /// button instead of overflowing, which would be reported first.
    /// </summary>
    private static void Widen(Text label)
    {
        label.Object.Rect!.SetWidth(500);
        label.Value = "Свет отгоняет туман";
    }
}
