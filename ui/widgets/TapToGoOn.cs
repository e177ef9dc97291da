using GameEngine;

namespace Ostrel.UI;

/// <summary>
/// On the words "Tap to go on" of a window that opens by itself. They appear after a second. Until then the button around them ignores taps,
/// which were meant for what lay there before.
/// </summary>
public sealed class TapToGoOn : Component
{
    private const float Seconds = 1;

    protected override void OnAwake()
    {
        Switch(false);
        GameLoop.Current.Timers.Start(Seconds, () => Switch(true), owner: Object);
    }

    private void Switch(bool isOn)
    {
        GetComponent<Text>()!.Enabled = isOn;
        Object.GetComponentInParent<Button>()!.Interactable = isOn;
    }
}
