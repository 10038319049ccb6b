/*
 * Joins the terminal before anything is printed; unreadable arguments end with exit code 2.
 */
using Brinefang.Desktop;

Terminal.Join();
if (args is ["--help"])
{
    Console.WriteLine(LaunchOptions.Help);
    return 0;
}
if (LaunchOptions.Read(args, out var mistake) is { } options) return new GameProgram(options).Run();
Console.Error.WriteLine(mistake);
Console.Error.WriteLine(LaunchOptions.Help);
return 2;
