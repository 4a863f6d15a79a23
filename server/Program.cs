Console.Error.WriteLine("Nothing can be served yet: the server has no services.");
return 1;
