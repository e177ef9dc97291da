return Desktop.Host.Run("Lampwick Isle", args, Desktop.TestScene.Show);
