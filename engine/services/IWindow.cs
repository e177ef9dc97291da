namespace GameEngine;

/// <summary>The window and the desktop around it.</summary>
public interface IWindow
{
    string Clipboard { get; set; }

    /// <summary>Frames per second; 0 follows the display.</summary>
    int TargetFrameRate { get; set; }

    /// <summary>Keeps the display from sleeping while the window is visible.</summary>
    bool KeepsScreenAwake { get; set; }

    /// <summary>Opens the browser. Callers go through <see cref="Links.Open"/>, which lets only web addresses pass.</summary>
    void OpenLink(string address);
}
