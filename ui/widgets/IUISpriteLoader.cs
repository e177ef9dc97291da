using GameEngine;

namespace Ostrel.UI;

public interface IUISpriteLoader
{
    /// <summary>Puts the picture at this path into the image.</summary>
    void LoadSprite(Image image, string path);
}
