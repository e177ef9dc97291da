namespace Game.Config;

public interface IDataReader
{
    /// <summary>Reads a whole file; throws when it does not exist.</summary>
    ReadOnlyMemory<byte> ReadBytes(string path);

    // Tables are binary, so a reader need not support the other formats.
    string ReadText(string path) => throw new NotImplementedException();
    T ReadJsonData<T>(string path) => throw new NotImplementedException();
    T ReadBsonData<T>(string path) => throw new NotImplementedException();
}
