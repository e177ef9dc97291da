GameEngine.Fonts.Preload();
Desktop.Parts.Precompile();
await using var parts = new Desktop.Parts();
return Desktop.Host.Run("Lampwick Isle", args, parts.Start);
