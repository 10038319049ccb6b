/*
 * Holds plain data without behaviour: each asset wraps one list of records. Records refer to one
 * another by value, not by reference: an EnemyRefreshData carries an enemyID, an EnemyData carries
 * skill numbers and an ExpType. Nothing here checks that such a value has a match.
 */
namespace Brinefang;

// The records of a mode that nobody can play: waves of enemies with skills, and what they drop.

public enum EnemyType { littleMonster, shooterMonster, specialMonster, Boss }
/// <summary>
/// Members count from 0 in this order, so one inserted before Exp_L would shift the numbers of
/// Exp_L and Exp_XL in data that stores them as numbers.
/// </summary>
public enum ExpType { Exp_S, Exp_M, Exp_L, Exp_XL }
public enum BulletType { SpearBullet, SpecialBullet, BossElecticBullet }

public sealed class RogueLikeEnemyData : Asset { public List<EnemyData> enemyDataList = []; }
public sealed class RogueLikeEnemySkillData : Asset { public List<EnemySkillData> skillDataList = []; }
public sealed class RogueLikeEnemyBulletData : Asset { public List<BulletData> bulletDatas = []; }
public sealed class RogueLikeCollectableData : Asset { public List<ExpList> exp = []; }
public sealed class RogueLikeLevelData : Asset { public List<LevelData> levelDataList = []; }

public sealed class EnemyData
{
    public int enemyID;
    public string enemyName = "";
    public EnemyType enemyType;
    public string prefabName = "";
    public ExpType expType;
    public int onceSpawnNumber;
    public float maxHealth, defense, speed, damage, skillAttackTimer;
    /// <summary>
    /// Starts empty, not null, so an enemy without skills can be looped over like the others.
    /// </summary>
    public List<int> skillid = [];
}

public sealed class EnemySkillData
{
    public int skillID;
    public string skillName = "", skillPrefabName = "";
    public SceneObject? skillPrefab;
    public float attackDamage;
    public string bulletPrefabName = "";
    public float bulletSpeed, bulletLiveTime, bulletNumber, bulletDegree, bulletStayTime;
}

public sealed class BulletData
{
    public BulletType bulletType;
    public SceneObject? bulletPrefab;
}

public sealed class ExpList
{
    public ExpType expType;
    public SceneObject? prefab;
}

public sealed class LevelData
{
    public int LevelType;
    public string levelID = "";
    public int levelTime;
    public bool isBossLevel;
    public List<EnemyRefreshData> enemyRefreshDataList = [];
}

public sealed class EnemyRefreshData
{
    public int enemyID, enemyNumber;
    public Vector3 enemyAttackFactor;
    /// <summary>
    /// An entry that sets neither area keeps 10 and 20; nothing here enforces that the minimum is
    /// the smaller.
    /// </summary>
    public float refreshTimer, minSpawnArea = 10, maxSpawnArea = 20;
}
