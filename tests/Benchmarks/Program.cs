Console.WriteLine("Quillmoor Airways");
