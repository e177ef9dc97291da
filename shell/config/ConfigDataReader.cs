using GameEngine;

namespace Game.Config;

/// <summary>Reads the tables that the content build made.</summary>
public class ConfigDataReader : IDataReader
{
    public ReadOnlyMemory<byte> ReadBytes(string path) => GameLoop.Current.Assets.Pack.Read(path);
}
