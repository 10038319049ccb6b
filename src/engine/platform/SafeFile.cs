namespace Keel;

/// <summary>Files that a crash, a full disk or a damaged byte must not cost the player.</summary>
public static class SafeFile
{
    /// <summary>
    /// Writes beside the old file, then replaces it: there is never half a file. What needs to outlive only the program, not a
    /// power cut, doesn't have to wait for the disk.
    /// </summary>
    public static void Write(string path, ReadOnlySpan<byte> content, bool ownerOnly = false, bool waitForDisk = true)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var fresh = path + ".new";
        File.Delete(fresh);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (ownerOnly && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var stream = new FileStream(fresh, options))
        {
            stream.Write(content);
            stream.Flush(waitForDisk);
        }
        if (Directory.Exists(path)) KeepDamaged(path);   // else nothing could be kept there ever again
        File.Move(fresh, path, overwrite: true);
    }

    /// <summary>
    /// Where no frame may wait for the disk, another thread writes. The answer comes back when all is written, and throws what went
    /// wrong: to be called before the same file is written again. While all other threads are busy it does the work itself.
    /// </summary>
    public static Action Start(Action write, bool waitForDisk)
    {
        var once = new Lazy<bool>(() =>
        {
            write();
            return true;
        });
        if (!waitForDisk) Task.Run(() => once.Value);
        return () => _ = once.Value;
    }

    /// <summary>Moves a file that can't be read, or a folder in its place, out of the way, and returns where it is now.</summary>
    public static string KeepDamaged(string path)
    {
        var kept = path + ".damaged";
        for (var i = 2; Path.Exists(kept); i++) kept = $"{path}.damaged{i}";
        Directory.Move(path, kept);   // files, too
        return kept;
    }
}
