using vantrel.client;

try
{
    return args switch
    {
        ["shot", .. var rest] => ShotCommand.Run(rest),
        ["play", .. var rest] => PlayCommand.Run(rest),
        _ => PlayCommand.Run(args),
    };
}
catch (UsageException wrong)
{
    Console.Error.WriteLine($"{wrong.Message} \"--help\" explains the options.");
    return 2;
}
