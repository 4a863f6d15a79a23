Console.Error.WriteLine(args is ["shot", ..]
    ? "Nothing can be drawn yet: there is no scene."
    : "Nothing can be played yet: there is no window and no scene.");
return 1;
