using Game.Common;
using GameEngine;

namespace Game;

/// <summary>
/// Tells the player why the game could not start; its button quits. It has a scene of its own, because any other may be the one that failed.
/// </summary>
public sealed class FailedStart : Component
{
    [Field]
    private Text _message = null!;

    [Field]
    private Button _quit = null!;

    [Field]
    private Text _quitText = null!;

    /// <summary>Lets a step of the start run. If it fails, the game stays at the message.</summary>
    public static async void Watch(Task step)
    {
        try
        {
            await step;
        }
        catch (OperationCanceledException)
        {
            // The program has ended meanwhile.
        }
        catch (Exception error)
        {
            EngineLog.Error($"The game could not start: {error}");
            Open(error.Message).Forget();
        }
    }

    protected override void OnAwake() => _quit.Clicked.Add(ApplicationUtils.Quit);

    private static async Task Open(string reason)
    {
        var scene = await GameLoop.Current.Scenes.LoadAsync("FailedStart");
        GameLoop.Current.Application.MayQuit = null; // half a game has nothing to save
        if (scene?.Roots.Select(root => root.GetComponentInChildren<FailedStart>()).OfType<FailedStart>().FirstOrDefault() is { } screen)
            screen.Show(reason);
        else
            ApplicationUtils.Quit();
    }

    private void Show(string reason)
    {
        _message.Value = $"{GetText("ID_START_FAILED", "The game could not start.")}\n\n{reason}";
        _quitText.Value = GetText("ID_HOTFIX_CONFIRM_TEXT_QUIT", "Quit");
    }

    /// <summary>The start may have failed before the player's language was known.</summary>
    private static string GetText(string id, string english) =>
        Hotfix.Hotfix.Localize?.GetText(id) is { Length: > 0 } text ? text : english;
}
