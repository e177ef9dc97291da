namespace LocalServer;

/// <summary>Another server uses the data folder: the game runs already.</summary>
public sealed class FolderInUseException(IOException cause) : IOException(cause.Message, cause);
