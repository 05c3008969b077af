Console.WriteLine("Tessarine");
