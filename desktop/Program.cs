Console.WriteLine("Lampwick Isle");
