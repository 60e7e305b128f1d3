Console.WriteLine("The practice server has no service yet.");
