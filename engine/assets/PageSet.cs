namespace GameEngine;

/// <summary>The atlas pages that the sprites of one asset use.</summary>
internal sealed class PageSet
{
    private readonly List<int> _pages = [];

    public IReadOnlyList<int> Pages => _pages;

    public void Add(int page)
    {
        if (!_pages.Contains(page))
            _pages.Add(page);
    }
}
