namespace GameEngine;

/// <summary>A stand-in for the window that records the opened links.</summary>
public sealed class HeadlessWindow : IWindow
{
    private readonly List<string> _links = [];

    public string Clipboard { get; set; } = "";
    public int TargetFrameRate { get; set; }
    public bool KeepsScreenAwake { get; set; }
    public IReadOnlyList<string> Links => _links;

    public void OpenLink(string address) => _links.Add(address);
}
