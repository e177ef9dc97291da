// Prints one fixed line and exits without measuring anything.
Console.WriteLine("Lampwick Isle");
