namespace GameEngine;

/// <summary>The window and the desktop around it.</summary>
public interface IWindow
{
    bool FullScreen { get; set; }
    string Clipboard { get; set; }

    /// <summary>Frames a second; 0 is as the display wants it.</summary>
    int TargetFrameRate { get; set; }

    /// <summary>The display does not go to sleep while the window is seen.</summary>
    bool KeepsScreenAwake { get; set; }

    /// <summary>Opens the browser. Callers go through <see cref="Links.Open"/>, which lets only web addresses pass.</summary>
    void OpenLink(string address);
}
