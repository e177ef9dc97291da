Console.WriteLine($"content: {string.Join(' ', args)}");
Directory.CreateDirectory(args[1]);
