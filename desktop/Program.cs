GameEngine.Fonts.Preload();
await using var parts = new Desktop.Parts();
try
{
    return Desktop.Host.Run(args, parts.Start);
}
catch (Exception error) when (error.GetBaseException() is DllNotFoundException missing)
{
    // Windows unpacks only the program when it is opened within a ZIP file.
    Desktop.Notice.ShowError(
        $"Files of the game are missing. If it came as a ZIP file, please extract all of it first. ({missing.Message})"
    );
    return 1;
}
