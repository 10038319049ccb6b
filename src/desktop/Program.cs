using Brinefang.Desktop;

if (LaunchOptions.Read(args, out var mistake) is not { } options)
{
    Console.Error.WriteLine(mistake);
    Console.Error.WriteLine(LaunchOptions.Help);
    return 2;
}
return new GameWindow(options).Run();
