GameEngine.Fonts.Preload();
await using var parts = new Desktop.Parts();
return Desktop.Host.Run(args, parts.Start);
