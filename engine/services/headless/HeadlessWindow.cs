namespace GameEngine;

/// <summary>A window that nobody sees. It remembers the links that were opened.</summary>
public sealed class HeadlessWindow : IWindow
{
    private readonly List<string> _links = [];

    public bool FullScreen { get; set; }
    public string Clipboard { get; set; } = "";
    public int TargetFrameRate { get; set; }
    public bool KeepsScreenAwake { get; set; }
    public IReadOnlyList<string> Links => _links;

    public void OpenLink(string address) => _links.Add(address);
}
