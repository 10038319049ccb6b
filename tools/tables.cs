// Makes the tables under content/Buffers from the files that people write: dotnet run tools/tables.cs
#:project ../src/game/game.csproj

using ClientExcelData;
using Keel;

Content.Root = Path.GetFullPath($"{AppContext.GetData("EntryPointFileDirectoryPath")}/../content");
Log.Written += static line => Console.Error.WriteLine(line.Message);
Write("IAPAndroid", IAPAndroid.Write(Content.Load<IAPAndroid[]>("store/IAPAndroid")!));

static void Write(string table, byte[] bytes) => File.WriteAllBytes(Path.Combine(Content.Root, "Buffers", table + ".bytes"), bytes);
