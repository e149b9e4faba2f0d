// Prints one fixed line and exits, whatever arguments it is given.
Console.WriteLine("to come");
