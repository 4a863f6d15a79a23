using vrk.engine.content;

// Names every fault in the files below a folder, "content" if none is given, and fails if there are any.
var faults = ContentCheck.Run(args is [var folder] ? folder : "content");
faults.ForEach(fault => Console.WriteLine(fault));
return faults.Count == 0 ? 0 : 1;
