Console.Error.WriteLine("Nothing can be measured yet: there is no suite.");
return 1;
