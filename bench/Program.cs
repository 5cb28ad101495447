Console.WriteLine("Zanpari");
