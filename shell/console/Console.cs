using GameEngine;
using Ostrel.UI;

namespace Game.Development;

/// <summary>Shows the log over the game. The key above the tabulator opens and closes it.</summary>
public sealed class Console : Component, IUpdated
{
    private SceneObject _log = null!;

    public void Update()
    {
        if (GameLoop.Current.Input.WasKeyPressed(Key.BackQuote))
            Show(!_log.Active);
    }

    public void Open() => Show(true);

    protected override void OnAwake()
    {
        _log = Object.Find("Log")!;
        _log.Find("Close")!.GetComponent<UIButton>()!.Clicked.Add(() => Show(false));
    }

    private void Show(bool isOpen)
    {
        Transform.SetAsLastSibling(); // over the screens that came after it
        _log.Active = isOpen;
    }
}
