// Makes the tables under content/Buffers from the files that people write. Every build runs it.
using ClientExcelData;
using Keel;

var mistakes = 0;
Log.Written += line =>
{
    Console.WriteLine($"content: error TABLE: {line.Message}");   // as compilers word it, so that the build shows it
    mistakes++;
};
Content.Root = Path.GetFullPath(args[0]);
Write("IAPAndroid", IAPAndroid.Write(Content.Load<IAPAndroid[]>("store")!));
return mistakes == 0 ? 0 : 1;

// Other builds and running games may read it now.
static void Write(string table, byte[] bytes)
{
    var file = Path.Combine(Content.Root, "Buffers", table + ".bytes");
    if (File.Exists(file) && File.ReadAllBytes(file).AsSpan().SequenceEqual(bytes)) return;
    Directory.CreateDirectory(Path.GetDirectoryName(file)!);
    var draft = Path.Combine(AppContext.BaseDirectory, $"{table}.{Environment.ProcessId}");
    File.WriteAllBytes(draft, bytes);
    File.Move(draft, file, overwrite: true);
}
