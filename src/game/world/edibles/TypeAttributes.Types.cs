/*
 * Defines the two vocabularies by which the game sorts its things: TypeID names the exact kind,
 * Species the broad family. A TypeAttributes component carries one TypeID and a list of Species,
 * so a thing can belong to several families at once. Its methods compare IDs by number and by
 * range, which makes the order of the TypeID entries part of the logic.
 */
namespace Brinefang;

public partial class TypeAttributes
{
    /// <summary>Every kind. Content, missions and saves name them by number, so the numbers stay.</summary>
    public enum TypeID
    {
        /// <summary>
        /// No entry has an explicit number, so each one is numbered by its place, from 0. A kind
        /// that is inserted, removed or moved shifts all that follow; a new one belongs at the end,
        /// just before numIDs. As unassigned is 0, a component whose ID was not set has this kind,
        /// and OwnsToSpecie then returns false whatever its list holds.
        /// </summary>
        unassigned, angler, barracuda, fishingBoat, gulper, jellyfish1, jellyfish2, jellyfish3, megaMine,
        megaMineDebris, mine, mineDebris, pelican, playerSharkGreatWhite, playerSharkReef, sailfish, sardine,
        stingray, stingrayCorpse, swimmerFemale, toxicBarrel, tropical, turtle, lionfish, diverKnife, diverSpearGun,
        /// <summary>
        /// The fifteen collectableItem entries must stay together and in order. IsCollectable tests
        /// the range from the first to the last, and OnStart adds the spawner's variant to
        /// collectableItem1: that is number 33, so variant 4 gives 37, collectableItem5. Their
        /// count also has to match KillManager.m_numCollectables.
        /// </summary>
        tuna, swimmerMale, beachFemale, beachMale, volcano, oilJet, oilCloud, collectableItem1, collectableItem2,
        collectableItem3, collectableItem4, collectableItem5, collectableItem6, collectableItem7, collectableItem8,
        collectableItem9, collectableItem10, collectableItem11, collectableItem12, collectableItem13,
        collectableItem14, collectableItem15, sub, enemySharkReef, enemySharkHammerhead, fishermanRegular,
        fishermanCaptain, jetSki, rirevBass, blobfish, gemfish, treasureChest, crabSmall, crabNormal, crabGiant,
        tubeMan, enemySharkGreatWhite, torpedo, spear, missionShell, flyingFish, pufferFish, rewardFish, harpoonBoat,
        sharkFinningBoat, harpoonMan, paraglider, easterEgg, pumpkin, rocketSanta, christmasPudding, baubleMine,
        baubleMineDebris, christmasBauble, enemySharkMegalodon, bottle, crate, helicopter, depthCharge, robomissile,
        sharkFinningMan, sharkCageBoat, sharkCageMan, sharkCageSmall, babySeal, sharkCageWoman, sharkCageLarge,
        ultraMine, ultraMineDebris, rareBird, sharkMan, kingOfSummer, crabGiantBlack, enemySharkAlien, turkeyFish,
        Elf, Penguin, Snowman, XmasDeco, Inuit, IceCream, SharkStatuePiece, bullet, skyMoon, biPlane, enemyRoboShark,
        enemyRoboMissile, weatherBalloon, enemyJetShark, enemyMosasaurus, alienFish, alienSharkReef, alienUnused1,
        alienUnused2, alienUnused3, alienPelican, alienCargo, alienCruiser, alienFighter, alienPlatform,
        alienSatellite, alienDrone, alienMiniSub, alienSub, alienAsteroid, alienEnemySharkXeno, space_mine,
        space_mine_debris, alien_building, xmasPresent, star, envelope, loveHeart, goldPot, pinata, clownFish, meteor,
        scroll, enemySharkHorror, enemySharkPyro, archeryTarget, enemySharkIce, trev30, plungerEdible,
        /// <summary>
        /// Enemy sharks are scattered over the list, so their numbers say nothing about danger.
        /// GetTypeDanger looks them up in SharkPriority, and a kind that is not listed there, such
        /// as enemySharkKraken, gets 15, the same as a sardine.
        /// </summary>
        enemySharkMobyDick, mahimahi, electricEel, cocktailCoco, cocktailCaipirinha, cocktailPineapple, SealMum,
        tikiBar, tukkaFemale, tukkaMale, surfer, crooner, goldSpell, XmasBellDeco, XmasSharkDeco, XmasStarDeco,
        XmasRedBallDeco, XmasCandyStickDeco, XmasGinermanDeco, ThiefElf, plasticBottle, leprechaun, cod, eyefish,
        titanicBoat, titanicBoatPassenger, titanicShipwreckedMale, titanicShipwreckedFemale, titanicCaptain,
        enemySharkDino, loversBoard, enemySharkZombie, santaBazookaProjectile, SnowmanBody, SnowmanNose, SnowmanHat,
        SnowmanScarf, SnowmanArms, crabby, giftopus, giftopusInk, enemySharkNessie, main_building,
        enemySharkSharkjira, enemySharkAbysshark, enemySharkKraken, sharkInvaderReef, sharkInvaderMako,
        sharkInvaderHammerhead, sharkInvaderTiger, sharkInvaderGreatWhite, sharkInvaderMegalodon, sharkInvaderAlien,
        sharkInvaderMosasaur, sharkInvaderXeno, sharkInvaderMoby, sharkInvaderDino, sharkInvaderNessie,
        sharkInvaderSharkjira, sharkInvaderAbysshark, sharkInvaderKraken, sharkInvaderLuminite, enemySharkLuminite,
        ghostSharkAbility, RixMooncake, RixHeartNationalDay, RixEnemySharkZombie, battlePassToken, ggj_bottle,
        ggj_can, ggj_tall_can, ggj_cup, ggj_bag, ggj_garrafa, ggj_rings, ggj_soda, ggj_jellyfish, ggj_toxicBarrel,
        ggj_trashBoss, ggj_spillMonster, enemyGrinch, sharkInvaderBehemoth, behemothMeteor, enemySharkBehemoth,
        cageDiverSpearGun, enemySharkViking, sharkInvaderViking, balloon10Th, ggj2023DiverBoss, ggj2023FishermanBoss,
        /// <summary>
        /// Not a kind but their count: it equals the number of entries before it, unassigned
        /// included, and grows by itself when one is added above it.
        /// </summary>
        numIDs,
    }

    public enum Species
    {
        /// <summary>
        /// Numbered by place as well, so a new family goes at the end if stored numbers are to keep
        /// their meaning. OwnsToSpecie looks for an exact match in the list: a sharkInvader does
        /// not count as a shark unless both are listed.
        /// </summary>
        undefined, fish, human, bonus, boss, boat, bird, hazard, shark, machine, sharkcage, projectile, spaceship,
        submarine, jellyfish, crab, cocktail, noSpecies, sharkInvader, ggjGarbage,
    }
}
